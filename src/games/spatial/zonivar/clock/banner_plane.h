#pragma once

#include "engine/core/component.h"

class Label;

/// A plane that crosses the sky with a new level on its banner.
class BannerPlane : public Component {
public:
    Ref<Label> banner;

    void Fly(int level);
};

Ref<BannerPlane> AddBannerPlane(Ref<Object> parent, float height);
