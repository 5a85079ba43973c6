#pragma once

#include "engine/core/object.h"

class LoginHandler;
struct AppScreen;

/// The sign-up form with its guide and its pop-ups, hidden, and bound to the handler.
void AddSignUp(Ref<Object> parent, const AppScreen& screen, Ref<LoginHandler> handler);
