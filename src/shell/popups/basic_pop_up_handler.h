#pragma once

#include <string>

#include "engine/core/component.h"

class Label;

/// The parts of the pop-up that shows any text with an OK button.
struct PopUpOk {
    Ref<Object> obj;
    Ref<Label> text;
    Ref<Object> bgPanel;
};

/// Shows a scene's messages.
class BasicPopUpHandler : public Component {
public:
    static constexpr float USUAL_HEIGHT = 440;

    /// The one created last.
    static inline Ref<BasicPopUpHandler> instance;

    PopUpOk pop_ok;

    /// Shows a text that is localised already. The pop-up grows beyond `height` where the text needs it.
    void DisplayOKPopUp(const std::string& text, float height = USUAL_HEIGHT);
    void DisplayMessageKeyOKPopUp(const std::string& key);
    void Destroy() { instance = nullptr; }

    void WhenCreated() override { instance = this; }
};
