#pragma once

#include "engine/core/component.h"

class ScrollView;

/// A bar along the right edge of a scroll view that shows which part of the content is in sight.
class ScrollThumb : public Component {
public:
    Ref<ScrollView> view;

    void AfterFrame() override;
};
