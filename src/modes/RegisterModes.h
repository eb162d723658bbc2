#pragma once

void RegisterModes();  // makes the components of this folder known to scene files
