/*
 * Hands the shop's component classes to REGISTER, in alphabetical order. A new component needs a
 * line here, and its header above, before scene files can use it.
 */
#include "shop/RegisterShop.h"

#include "shop/BuyManager.h"
#include "shop/Merchant.h"
#include "shop/OpenPackManager.h"
#include "shop/PackManager.h"
#include "shop/QuantityBox.h"
#include "shop/RewardStage.h"
#include "shop/Rewards.h"
#include "shop/SellExtras.h"
#include "shop/SellManager.h"

void RegisterShop() {
    REGISTER(BuyManager);
    REGISTER(DailyReward);
    REGISTER(FilterPanel);
    REGISTER(Merchant);
    REGISTER(OpenPackManager);
    REGISTER(PackManager);
    REGISTER(QuantityBox);
    REGISTER(RevealLight);
    REGISTER(RewardStage);
    REGISTER(Rewards);
    REGISTER(SellExtras);
    REGISTER(SellManager);
    REGISTER(VideoReward);
}
