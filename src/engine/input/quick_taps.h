#pragma once

#include "engine/core/component.h"

/// Says that its object, and what lies on it, is made for quick taps: the second tap of two counts there as well.
class QuickTaps : public Component {};
