/*
 * Holds the achievements in a list shared by all managers, while each manager has its own
 * counters.
 */
#include "shell/spare/achievements/achievement_manager.h"

#include "shell/spare/achievements/achievement.h"

void AchievementManager::WhenCreated() {
    if (instance) return DestroyComponent();
    instance = this;
    object->KeepAcrossScenes();
}

// ACH_TOTAL must be set before this. Counts that exist already are kept, since emplace does not
// overwrite.
void AchievementManager::Populate() {
    for (int type = 0; type < ACH_TOTAL; ++type) AchievementCtTracker.emplace(type, 0);
}

void AchievementManager::AddAchievement(std::shared_ptr<Achievement> achievement) {
    achievement->VisualAchievement = VisualAchievement;
    AchievementsList.emplace(achievement->A_Type, achievement);
}

void AchievementManager::RegisterAchievement(int type) {
    if (AchievementCtTracker.contains(type) && AchievementsList.contains(type)) ++AchievementCtTracker[type];
}
