/*
 * Explains on the pause panel why play has stopped. On showing, it fills the warning with a lost
 * headband signal first, else with inactivity; text or no text then decides what appears. Hiding
 * undoes this for the next showing.
 */
#include "gameframework/pause/pause_inactivity_warning.h"

#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "engine/text/numbers.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

void PauseInactivityWarning::WhenShown() {
    const auto game = Scenes::Find<Game>();
    if (GameHeadband::HasLostSignal()) {
        warningText->text = Localized("Pause_NoSignal");
        cleaningGuide->Show();
    } else if (game && Game::isGameInactive()) {
        std::string timeLeft = Numbers::Format(game->topUI->SecondsLeft(), "0.") + TextHandler::ShownUnit("s");
        warningText->text = Localized("Pause_Inactivity", timeLeft);
    }
    // Exactly one of the two texts shows.
    usualText->SetActive(warningText->text.empty());
    warningText->object->SetActive(!warningText->text.empty());
    lossText->SetActive(game && game->IsLostByLeaving());
}

void PauseInactivityWarning::WhenHidden() {
    // A leftover text would pass for a warning at the next ordinary pause.
    warningText->text.clear();
    cleaningGuide->Hide();
}
