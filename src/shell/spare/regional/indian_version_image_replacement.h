/*
 * Swaps two sets of objects once at the start; the lists may differ in length.
 */
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "shell/regional/edition.h"

/// Shows other objects in the Indian edition.
class IndianVersionImageReplacement : public Component {
public:
    std::vector<Ref<Object>> defaultImage;
    std::vector<Ref<Object>> replacementImage;

    void WhenStarted() override {
        // Other editions keep the scene as it was set up, so replacements must start out hidden.
        if (!Edition::IsIndian()) return;
        for (Ref<Object> usual : defaultImage) usual->Hide();
        for (Ref<Object> regional : replacementImage) regional->Show();
    }
};
