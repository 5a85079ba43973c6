#pragma once

#include "engine/core/object.h"

class SignUpGuide;

/// The guided sign-up, hidden. The caller sets its policy pop-up and `LoginMenu`, and binds the button "ToLoginButton"
/// of its last page.
Ref<SignUpGuide> AddSignUpGuide(Ref<Object> parent, Ref<Object> selectorBlocker);
