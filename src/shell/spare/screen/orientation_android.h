#pragma once

#include <string>

#include "engine/core/component.h"

class Picture;

/// Moves its object to one of two places as the screen turns, except on 4:3 screens, and shows the edition's credits.
class OrientationAndroid : public Component {
public:
    /// Objects that stand where this one belongs. Either may be none.
    Ref<Object> Landscape;
    Ref<Object> Portrait;
    bool b_reposition = true;
    bool b_reanchor = true;
    /// Scale and size are those of `Landscape` in both orientations.
    bool b_rescale = false;
    bool b_resize = false;

    // All optional
    Ref<Picture> bottomTarvelLogo;
    std::string englishLogo;
    std::string chineseLogo;
    Ref<Object> powerByText_Eng;
    Ref<Object> powerByText_Cn;

    void WhenShown() override;
    void EveryFrame() override;

private:
    Routine FollowOrientation();
    void TakePlaceOf(Ref<Object> target);
};
