#include "modes/RegisterModes.h"

#include "modes/CampaignDialogue.h"
#include "modes/CampaignManager.h"
#include "modes/DraftMode.h"
#include "modes/KeepsBreadth.h"
#include "modes/Lobby.h"
#include "modes/MeltdownSelect.h"
#include "modes/Tournament.h"
#include "modes/WorldEnvirontment.h"
#include "modes/WorldMap.h"

void RegisterModes() {
    using engine::ComponentType;
#define REGISTER(type) ComponentType::Register<type>(#type)
    REGISTER(Bird);
    REGISTER(CampaignDialogue);
    REGISTER(CampaignManager);
    REGISTER(Cloud);
    REGISTER(DraftCard);
    REGISTER(DraftMode);
    REGISTER(FollowBird);
    REGISTER(KeepsBreadth);
    REGISTER(Lobby);
    REGISTER(LobbyListItem);
    REGISTER(MeltdownPack);
    REGISTER(MeltdownPackManager);
    REGISTER(Tournament);
    REGISTER(TournamentBracket);
    REGISTER(TournamentBracketMatch);
    REGISTER(WorldEnvirontment);
    REGISTER(WorldMap);
#undef REGISTER
}
