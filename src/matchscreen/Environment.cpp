#include "matchscreen/Environment.h"

void Environment::OnStart() {}
void Environment::Describe(engine::Type<Environment>&) {}
