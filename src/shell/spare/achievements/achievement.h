#pragma once

#include <map>
#include <string>

#include "engine/core/ref.h"

class Picture;

/// Something to be earned three times over: in bronze, in silver and in gold.
class Achievement {
public:
    enum Ac_Tier { TIER_BRONZE, TIER_SILVER, TIER_GOLD, TIER_TOTAL };

    explicit Achievement(int type);

    /// Its key in the manager.
    int A_Type;
    Ac_Tier Tier = TIER_BRONZE;
    std::map<Ac_Tier, std::string> DisplayMessages;
    std::map<Ac_Tier, bool> Conditions;
    /// What `SetMessage` has chosen.
    std::string DisplayMessage;
    /// Gold has been shown.
    bool b_Unlocked = false;
    /// Optional: a badge with a label below it.
    Ref<Picture> VisualAchievement;

    /// The present tier is earned and waits to be shown.
    bool isUnlocked() const { return Conditions.at(Tier) && !b_Unlocked; }
    void SetMessage() { DisplayMessage = DisplayMessages.at(Tier); }
    void IncrementTier();
    std::string TierName() const;
    /// Shows an earned tier and goes on to the next.
    void DisplayAchievement();
    /// Marks earned gold as shown.
    void Reset();
    void ResetUnlockFlag() { b_Unlocked = false; }
};
