/*
 * Copies the template for an achievement's tier under this object and writes that tier's message
 * on every label of the copy. Instance still returns the empty reference after logging the error.
 */
#include "shell/spare/achievements/achievement_display.h"

#include "engine/canvas/label.h"
#include "engine/core/log.h"
#include "shell/spare/achievements/achievement.h"

Ref<AchievementDisplay> AchievementDisplay::Instance() {
    if (!instance) Log::Error("An instance of AchievementDisplay is needed but there is none.");
    return instance;
}

void AchievementDisplay::InstantiateAchv(const Achievement& achievement) {
    if (achievement.Tier >= Achievement::TIER_TOTAL) return;
    // Indexed by Ac_Tier, so the order must match that enum.
    const Ref<Object> templates[] = {Achv_Bronze, Achv_Silver, Achv_Gold};
    auto notification = Copy(templates[achievement.Tier], object);
    notification->SetWorldPosition({});
    notification->SetScale(1);
    for (const auto& label : notification->All<Label>()) label->text = achievement.DisplayMessages.at(achievement.Tier);
}
