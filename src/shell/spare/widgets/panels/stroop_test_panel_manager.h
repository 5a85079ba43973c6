#pragma once

#include <vector>

#include "shell/spare/widgets/panels/panel_manager.h"

class Button;
class Label;

/// The panels of a colour-word test, and what stands on them.
class StroopTestPanelManager : public PanelManager {
public:
    Ref<Label> countdownText;
    Ref<Label> colorText;
    Ref<Label> questionNumText;
    std::vector<Ref<Button>> answerButtons;
};
