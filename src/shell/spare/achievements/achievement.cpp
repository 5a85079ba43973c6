/*
 * Steps an achievement through its three tiers. Showing an earned tier moves on to the next, but
 * gold has none after it and stays earned until Reset sets the flag that makes isUnlocked false.
 */
#include "shell/spare/achievements/achievement.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/log.h"

Achievement::Achievement(int type) : A_Type(type) {
    // TIER_TOTAL gets no entry, so at() would throw for it; IncrementTier stops at gold.
    for (Ac_Tier tier : {TIER_BRONZE, TIER_SILVER, TIER_GOLD}) {
        Conditions[tier] = false;
        DisplayMessages[tier] = "Uninitialised Achievement! (Parent)";
    }
}

void Achievement::IncrementTier() {
    if (Tier < TIER_GOLD) Tier = static_cast<Ac_Tier>(Tier + 1);
}

std::string Achievement::TierName() const {
    return Tier == TIER_BRONZE ? "Tier: Bronze" : Tier == TIER_SILVER ? "Tier: Silver" : "Tier: Gold";
}

void Achievement::DisplayAchievement() {
    if (!isUnlocked()) return;
    Log::Info("{}", DisplayMessage);
    if (VisualAchievement) {
        if (auto label = VisualAchievement->object->GetBelow<Label>()) label->text = DisplayMessage;
    }
    IncrementTier();
}

void Achievement::Reset() {
    if (isUnlocked() && Tier == TIER_GOLD) b_Unlocked = true;
}
