#pragma once

#include "engine/input/touch_handler.h"
#include "server/account/page/account_handler.h"

/// Expands the account page as soon as a finger comes down on its object.
class AccountButtonTrigger : public TouchHandler {
public:
    Ref<AccountHandler> accountHandler;

    bool Wants(Gesture gesture) const override { return gesture == Gesture::Press; }
    void WhenTouched(Gesture, const Pointer&) override { accountHandler->OnClick(); }
};
