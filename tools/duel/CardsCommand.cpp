#include "Commands.h"
int CardsCommand(const Options&) { return 0; }
int BenchCommand(const Options&) { return 0; }
