#pragma once

#include <string>

#include "engine/core/component.h"

class Picture;

/// Tells what a tap on the pond does now: on to the next line, or off with the ducks.
class TapSign : public Component {
public:
    // Set by `AddTapSign`
    Ref<Picture> icon;
    /// Closes round the icon while the tap has to wait.
    Ref<Picture> ring;

    void Invite(const std::string& iconName);
    /// Announces a tap that counts so many seconds later.
    Routine Announce(std::string iconName, float seconds);
};

/// Hidden at first. It hangs from the line that it belongs to.
Ref<TapSign> AddTapSign(Ref<Object> line);
