#include "modes/RegisterModes.h"

#include "modes/BracketTest.h"
#include "modes/CampaignDialogue.h"
#include "modes/CampaignManager.h"
#include "modes/DraftMode.h"
#include "modes/KeepsBreadth.h"
#include "modes/Lobby.h"
#include "modes/MeltdownSelect.h"
#include "modes/Tournament.h"
#include "modes/WorldEnvironment.h"
#include "modes/WorldMap.h"

void RegisterModes() {
    REGISTER(Bird);
    REGISTER(BracketTest);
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
    REGISTER(WorldEnvironment);
    REGISTER(WorldMap);
}
