#pragma once

#include "engine/core/component.h"

/// The user's training status.
class Training : public Component {
public:
    static inline Ref<Training> instance;

    /// A training is running; meanwhile the main menu is not put back as it was left.
    bool b_training = false;

    static bool IsRunning() { return instance && instance->b_training; }

    void WhenCreated() override {
        if (instance) return object->Destroy();
        instance = this;
        object->KeepAcrossScenes();
    }
};
