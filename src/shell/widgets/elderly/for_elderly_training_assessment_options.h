#pragma once

#include <string>

#include "engine/canvas/label.h"
#include "server/profile.h"
#include "shell/localization/localized.h"

/// Gives a label another text for users of 60 and over.
class ForElderlyTrainingAssessmentOptions : public Component {
public:
    Ref<Label> targetTextComponent;
    std::string defaultKey;
    std::string forElderlyKey;

    void WhenShown() override {
        targetTextComponent->text = Localized(Profile::instance->b_forElderly ? forElderlyKey : defaultKey);
    }
};
