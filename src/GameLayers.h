#pragma once

// Makes the cards and the component classes of every layer known, so that each scene and template can be opened. Call
// it once the interface is installed (engine::Driver does that for tests); further calls do nothing.
void RegisterGameLayers();
