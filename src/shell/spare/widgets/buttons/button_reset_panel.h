#pragma once

#include <string>
#include <vector>

#include "engine/controls/button.h"

/// Puts a panel back into the first of its states.
class Button_ResetPanel : public Component {
public:
    /// A state: what is hidden in it, what is shown, and the button that leads to it.
    struct ResetList {
        std::string name;
        std::vector<Ref<Object>> offObj;
        std::vector<Ref<Object>> onObj;
        Ref<Button> button;
    };

    std::vector<ResetList> resetList;

    void Reset_EEGPanel() {
        if (resetList.empty()) return;
        for (const auto& off : resetList.front().offObj) off->Hide();
        for (const auto& on : resetList.front().onObj) on->Show();
        resetList.front().button->Click();
    }
};
