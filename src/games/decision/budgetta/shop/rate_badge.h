#pragma once

#include <string>

#include "engine/core/component.h"

class Label;

/// The sign of a label: round and yellow for a discount, square and deep blue for a tax.
class RateBadge : public Component {
public:
    static constexpr Vec2 SIZE{136, 64};

    Ref<Label> rate;

    void Show(bool discount, const std::string& text);
};

Ref<RateBadge> AddRateBadge(Ref<Object> parent, Placement placement);
