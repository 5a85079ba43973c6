#include "gameframework/pause/pause_inactivity_warning.h"

#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "engine/text/numbers.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

void PauseInactivityWarning::WhenShown() {
    if (GameHeadband::HasLostSignal()) {
        warningText->text = Localized("Pause_NoSignal");
        cleaningGuide->Show();
    } else if (Game::isGameInactive()) {
        std::string timeLeft = Numbers::Format(Game::getRemainingPlaytime(), "0.") + TextHandler::ShownUnit("s");
        warningText->text = Localized("Pause_Inactivity", timeLeft);
    }
    usualText->SetActive(warningText->text.empty());
    warningText->object->SetActive(!warningText->text.empty());
    const auto game = Scenes::Find<Game>();
    lossText->SetActive(game && game->IsLostByLeaving());
}

void PauseInactivityWarning::WhenHidden() {
    warningText->text.clear();
    cleaningGuide->Hide();
}
