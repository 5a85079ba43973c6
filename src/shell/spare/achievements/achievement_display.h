#pragma once

#include "engine/core/component.h"

class Achievement;

/// Shows notifications of achievements in the colour of their tier.
class AchievementDisplay : public Component {
public:
    /// That there is none is logged.
    static Ref<AchievementDisplay> Instance();

    /// Templates.
    Ref<Object> Achv_Bronze;
    Ref<Object> Achv_Silver;
    Ref<Object> Achv_Gold;

    void InstantiateAchv(const Achievement& achievement);

    void WhenStarted() override { instance = this; }

private:
    static inline Ref<AchievementDisplay> instance;
};
