#include "shell/settings/slider_percentage.h"

#include "engine/canvas/label.h"
#include "engine/controls/slider.h"
#include "engine/text/numbers.h"
#include "shell/localization/localized.h"

void SliderPercentage::AfterFrame() {
    Get<Label>()->text = Localized("Settings_Percent", Numbers::Format(100 * slider->Share(), "0"));
}
