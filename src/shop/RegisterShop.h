#pragma once

// Makes this folder's components known to scene files.
void RegisterShop();
