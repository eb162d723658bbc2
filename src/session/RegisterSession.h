#pragma once

// Makes this layer's component classes known to scene files.
void RegisterSession();
