#pragma once

#include <string>

#include "engine/core/component.h"

/// What is different in the Indian edition. It exists only there.
class IndianVersion : public Component {
public:
    static inline Ref<IndianVersion> instance;

    /// The index (id − 1) of the game that is hidden.
    int gameID = 7;
    /// The language code under which the English catalogue is asked for.
    std::string localization = "en_IN";
    /// The index of the game that takes the hidden one's place in training programmes.
    int replacementGameID = 11;
    /// Rupees for one unit of a base price.
    int rupeeValue = 75;
    /// The picture of the conveyor-plate game.
    std::string PantreloIcon;

    const std::string& GetGameIcon() const { return PantreloIcon; }
    int GetGameID() const { return gameID; }
    const std::string& GetLocalization() const { return localization; }
    int GetReplacementGameID() const { return replacementGameID; }
    int GetRupeeValue() const { return rupeeValue; }

    /// The next round price above the exact one; what is round depends on the category of the goods.
    int ConvertToRupee(float originalValue, int category) const;

    void WhenCreated() override { instance = this; }
};
