#pragma once

// Makes this layer's component classes known to scene files, and lets the game's routines run with the frame. Once,
// after engine::Interface::Install.
void RegisterCore();
