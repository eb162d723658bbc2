#pragma once

// Makes the component classes of cards and their effects known to scene files. Once, after RegisterCore.
void RegisterPresentation();
