#pragma once

#include "engine/core/object.h"

class Profile;
struct AppScreen;

/// Fills the screen with the logo and the forms for log-in, sign-up and a forgotten password.
void AddLoginScreen(Ref<Object> scene, const AppScreen& screen, Ref<Profile> profile);
