#pragma once

// Makes the component classes of the match known to scene files. Once, after RegisterPresentation.
void RegisterMatchScreen();
