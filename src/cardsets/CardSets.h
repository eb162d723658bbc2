#pragma once

// Makes every built card script known to the rules. Call it once, before the first card is made.
void LoadCardSets();
