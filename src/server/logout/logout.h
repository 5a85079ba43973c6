#pragma once

#include "engine/core/component.h"

/// The log-out that the user has confirmed.
class Logout : public Component {
public:
    void LogoutNow();
};
