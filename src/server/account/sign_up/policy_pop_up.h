#pragma once

#include "engine/core/object.h"

class Label;
class PolicyPopUpScript;

/// The child policy's pop-up, hidden. `parentEmail` is the label of the sign-up form that gets the parent's address.
Ref<PolicyPopUpScript> AddPolicyPopUp(Ref<Object> overlay, Ref<Label> parentEmail);
