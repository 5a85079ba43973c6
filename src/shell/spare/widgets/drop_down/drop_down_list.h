/*
 * Feeds a list of countries to a drop-down and copies its choice out in every frame. The prompt is
 * an entry too, so a chosen value n above 0 means `countries[n - 1]`.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "shell/spare/widgets/drop_down/drop_down.h"

/// A prototype of a country picker.
class DropDownList : public Component {
public:
    Placement place{.size = {632, 88}};
    std::vector<std::string> countries;
    /// 0 is the request to choose; the countries follow.
    int chosen = 0;

    // The entries are copied here, so `countries` must be filled before; later changes do not
    // reach the list.
    void WhenStarted() override {
        std::vector<DropDown::Content> entries{{.text = " Select a Country! "}};
        for (const std::string& country : countries) entries.push_back({.text = country});
        dropDown.emplace(place, entries.front(), entries, DropDown::Shapes{});
    }

    void EveryFrame() override { chosen = dropDown->Display(); }

private:
    // Empty until `WhenStarted`, which has to run before the first `EveryFrame`.
    std::optional<DropDown> dropDown;
};
