#pragma once

#include "engine/core/component.h"

class Button;

/// Makes the back key press the button on its object, while that is shown.
class EscButton : public Component {
public:
    virtual void EscFunction();

    void WhenCreated() override;
    void WhenShown() override;
    void WhenHidden() override;

private:
    Ref<Button> buttonScript;
};
