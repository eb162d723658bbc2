#pragma once

// Makes the deck builder's components known to scene files.
void RegisterDeckBuilder();
