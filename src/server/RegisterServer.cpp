#include "server/RegisterServer.h"

#include "server/LoginForm.h"
#include "server/LoginScreen.h"
#include "server/Preloader.h"

void RegisterServer() {
    using engine::ComponentType;
    ComponentType::Register<LoginForm>("LoginForm");
    ComponentType::Register<LoginScreen>("LoginScreen");
    ComponentType::Register<Preloader>("Preloader");
}
