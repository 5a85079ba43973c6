#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

/// Puts one of several tips, drawn by chance, into the label on its object.
class TipController : public Component {
public:
    /// Keys of the category `Other`.
    std::vector<std::string> textList;

    void WhenStarted() override;
};
