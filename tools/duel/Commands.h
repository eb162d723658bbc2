#pragma once

#include <string>

#include "../Options.h"

// Each answers with the exit code of the program.
int PlayCommand(const Options& options);
int CheckCommand(const Options& options);
int CardsCommand(const Options& options);
int BenchCommand(const Options& options);
int ContestCommand(const Options& options);

// The lines of bench about the computer opponent.
void BenchComputer(const std::string& deckFolder);
