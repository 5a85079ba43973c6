#pragma once

#include "engine/core/component.h"
#include "server/profile.h"

/// Gives its object another place for users of 60 and over.
class ForElderlyTrainingUIRepositioning : public Component {
public:
    Vec2 posForElderly;

    void WhenCreated() override { origpos = object->at; }
    void WhenShown() override { object->at = Profile::instance->b_forElderly ? posForElderly : origpos; }

private:
    Vec2 origpos;
};
