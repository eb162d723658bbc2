#pragma once
#include <string>
#include <string_view>

#include "core/base/Routine.h"
#include "engine/scene/SceneObject.h"

// The web portal around the web build. Its page says who the portal's user is by calling the two handlers by name; he
// then logs in by GameManager::LoginKongregate. No other build hears from it.
class KongregateAPI : public engine::Component {
public:
    inline static int userId = 0;  // 0: nobody is known yet
    inline static std::string username = "Guest";
    inline static std::string gameAuthToken;  // stands in no log and no settings file

    // "17|Bob|token"; anything else changes nothing.
    void OnKongregateAPILoaded(std::string userInfoString);
    void OnKongregateUserSignedIn(std::string userInfoString);
    static Routine LoginPoller();  // ends when a user is known

    // What the portal shows of a player, while BuildConfig::enableKongregate is on. Its client sets the hook.
    static void SubmitStatistic(std::string_view stat, int value);
    static void SubmitPlayer();  // his level, rating and gold
    inline static void (*onStatistic)(std::string_view stat, int value) = nullptr;

    static void Describe(engine::Type<KongregateAPI>& type);
};
