/*
 * Goes through the listed achievements and shows at most one tier of each per call.
 */
#include "shell/spare/achievements/achievement_event_handler.h"

#include "shell/spare/achievements/achievement.h"
#include "shell/spare/achievements/achievement_manager.h"

void AchievementEventHandler::EventChecking() {
    auto manager = AchievementManager::Instance();
    for (const auto& [type, achievement] : AchievementManager::GetAchvList()) {
        if (type < 0 || type >= manager->ACH_TOTAL || !achievement->isUnlocked()) continue;
        // Read before DisplayAchievement, which raises silver to gold. Silver shown now thus
        // leaves an earned gold waiting for the next call.
        const bool showsGold = achievement->Tier == Achievement::TIER_GOLD;
        manager->RegisterAchievement(type);
        achievement->DisplayAchievement();
        // Gold that was earned together with silver has not been shown yet.
        if (showsGold) achievement->Reset();
    }
}
