/*
 * Holds a list of picture paths, filled from outside, and offers it through a static instance.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

/// The Indian edition's dishes for the conveyor-plate game.
class IndianVersionImagesLocalization : public Component {
public:
    static inline Ref<IndianVersionImagesLocalization> instance;

    std::vector<std::string> localizedImages;

    const std::vector<std::string>& GetLocalizedImages() const { return localizedImages; }

    // The one created last is the one that is found.
    void WhenCreated() override { instance = this; }
};
