#pragma once

#include "engine/core/component.h"
#include "engine/platform/platform.h"

/// Shows an object only on a platform that is new enough for it.
class AndroidServices : public Component {
public:
    Ref<Object> obj;

    void WhenStarted() override { obj->SetActive(Platform::ApiLevel() > 22); }
};
