#pragma once

#include <vector>

#include "engine/core/component.h"

class Picture;

/// A filled shape inside the outline of another.
class iq_diagram2 : public Component {
public:
    /// Images, by the shapes' numbers.
    std::vector<std::string> outline;
    std::vector<std::string> filled;
    Ref<Picture> bigImage;
    Ref<Picture> smallImage;

    void SetPattern(int outer, int inner);
};
