#pragma once

#include "engine/core/object.h"

class Driver;

/// The least that `Profile` needs of a log-in scene: its services, its fields and no buttons.
void BuildBareLoginScene(Ref<Object> scene);

/// Starts the app and signs the device's guest in, past the splash and the log-in form. Ends in the scene "main", with
/// the token stored. In a drive this is the step `guest`.
void SignInAsGuest(Driver& driver);
