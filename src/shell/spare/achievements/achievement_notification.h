#pragma once

#include "engine/core/component.h"

/// Fades its object's opacity group in and out, and then destroys the object.
class AchievementNotification : public Component {
public:
    void WhenStarted() override { StartRoutine(ComeAndGo()); }

private:
    Routine ComeAndGo();
    Routine FadeTo(float alpha, float speed);
};
