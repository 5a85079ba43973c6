#pragma once

#include "assessment/adult/game_controller.h"
#include "engine/canvas/label.h"
#include "shell/localization/localized.h"

/// Keeps the sum of the raw scores so far in a line of text.
class Assessment : public Component {
public:
    Ref<Label> score00;
    Ref<GameController> myController;

    void EveryFrame() override {
        score00->text = Localized("Assessment_RawScore", std::to_string(myController->totalscore));
    }
};
