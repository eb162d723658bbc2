#include "server/RegisterServer.h"

#include "server/LoginScreen.h"
#include "server/Preloader.h"
#include "server/UpdateGame.h"

void RegisterServer() {
    using engine::ComponentType;
    ComponentType::Register<LoginScreen>("LoginScreen");
    ComponentType::Register<NewsListItem>("NewsListItem");
    ComponentType::Register<Preloader>("Preloader");
    ComponentType::Register<UpdateGame>("UpdateGame");
}
