/*
 * Reads the slider anew after each frame; a share of 0.25 becomes 25.
 */
#include "shell/settings/slider_percentage.h"

#include "engine/canvas/label.h"
#include "engine/controls/slider.h"
#include "shell/localization/shown_number.h"

void SliderPercentage::AfterFrame() { Get<Label>()->text = ShownPercent(100 * slider->Share()); }
