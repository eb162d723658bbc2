#include "localserver/Endpoints.h"

const std::vector<Family>& Families() {
    // In this order: a table may refer to those of the families before it.
    static const std::vector<Family> families{
        Accounts(), Shop(),  SavedDecks(), CampaignAndQuests(), Content(),
        Lobby(),    Chats(), Social(),     GuildHall(),         Tournaments(),
    };
    return families;
}
