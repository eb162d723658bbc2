#pragma once

void RegisterShell();  // the header then comes with the first scene
