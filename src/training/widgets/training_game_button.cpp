/*
 * Shows one game of the day and starts it. SetGameButton fills in the game and has to come before
 * a tap, since the session it stores names the scene to load. SetStatus decides how the ring looks
 * and whether MayStart lets the tap through. GoToGame asks MayStart, waits for the flash, tells
 * the tracker and loads the scene, in this order.
 */
#include "training/widgets/training_game_button.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "gameframework/game/game.h"
#include "gameframework/progress/main_game.h"
#include "headband/bluetooth_le.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"
#include "shell/menu/games/game_info.h"
#include "shell/popups/basic_pop_up_handler.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"

void TrainingGameButton::SetGameButton(GameSession game) {
    session = game;
    object->name = "TrainingGame_" + std::to_string(game.gameID);
    // Game IDs count from 1 and the icons from 0, as do the flags and scenes below; the title is
    // asked for by the ID itself.
    gameIcon->image = GameInfo::instance->GetGameIcon(game.gameID - 1);
    gameName->text = GameInfo::instance->GetGameTitle(game.gameID);
    gameLevel->text =
        Localized("Game_LevelNumber", std::to_string(game.LevelFor(MainGame::instance->StatsOf(game.gameID).level)));
    // The skills are appended below, so a second call would otherwise add to the old ones.
    gameDesc->text.clear();
    for (int component = 0; component < std::ssize(skillBadges); ++component) {
        // The shift binds tighter than the &, so this reads the bit of that component: flags of 5,
        // binary 101, light badges 0 and 2.
        const bool isTrained = GameInfo::instance->gameComponentFlags.at(game.gameID - 1) >> component & 1;
        skillBadges[component]->SetActive(isTrained);
        if (isTrained) gameDesc->text += Localized(LookOf(static_cast<TarvelComponent>(component)).key) + " ";
    }
}

void TrainingGameButton::SetStatus(Status newStatus) {
    status = newStatus;
    progressRing->color = status == Status::Done ? Palette::Right : Palette::Sun;
    progressRing->fillAmount = status == Status::Done ? 1 : 0;
    // The level shown is that of the next play.
    gameLevel->object->SetActive(status != Status::Done);
    statusText->text = status == Status::Later
                           ? ""
                           : Localized(status == Status::Done ? "ProgressRing_Complete" : "ProgressRing_Next");
    // The signs stand in the order of the enum's values, so reordering Status would show the wrong
    // ones.
    for (int i = 0; i < std::ssize(statusSigns); ++i) statusSigns[i]->SetActive(i == static_cast<int>(status));
}

void TrainingGameButton::SetSelected(bool selected) {
    TrainingCapsule::SetSelected(selected);
    gameIcon->color.a = selected ? 1 : 0.6f;
    boxBG->SetActive(selected);
    for (const Ref<Label>& text : {gameName, gameLevel, gameDesc, statusText})
        text->color = selected ? Palette::Ink : Palette::Soft;
}

Routine TrainingGameButton::AnimateGameButton() {
    float velocity = 0;
    statusText->text.clear();
    // Not awaited: the colour changes while the ring fills, and may take longer than the ring
    // does.
    StartRoutine(AnimateColor());
    // SmoothDamp only creeps up to its target, so the loop ends just short of 1 and SetStatus
    // fills the rest.
    for (progressRing->fillAmount = 0; progressRing->fillAmount < 0.99f;) {
        progressRing->fillAmount = SmoothDamp(progressRing->fillAmount, 1, velocity, 0.1f, Clock::FrameTime(), 7);
        co_await NextFrame();
    }
    // SetStatus sets the final green at once. Putting the present colour back lets AnimateColor go
    // on without a jump.
    const Color sofar = progressRing->color;
    SetStatus(Status::Done);
    progressRing->color = sofar;
}

Routine TrainingGameButton::AnimateColor() {
    constexpr float SECONDS = 1.5f;
    for (float elapsed = 0; elapsed < SECONDS; elapsed += Clock::FrameTime()) {
        progressRing->color = Lerp(Palette::Sun, Palette::Right, elapsed / SECONDS);
        co_await NextFrame();
    }
    progressRing->color = Palette::Right;
}

bool TrainingGameButton::MayStart() {
    // Comes before TakesTap, so a game that is done or locked explains itself even when it is not
    // centred.
    if (status != Status::Next) {
        AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
        (status == Status::Done ? trainingManager->PopUp_GameComplete : trainingManager->PopUp_GameLocked)->Show();
        return false;
    }
    if (!TakesTap()) return false;
    if (!BluetoothLE::IsConnected() && !trainingManager->dontRequirePulvexBand) {
        // While the band is connecting the tap is refused without a pop-up.
        if (BluetoothLE::btStatus != BluetoothLE::CONNECTING) trainingManager->PopUp_NoPulvexBand->Show();
        return false;
    }
    if (Scenes::Exists(GameInfo::instance->gameScenes.at(session.gameID - 1))) return true;
    BasicPopUpHandler::instance->DisplayOKPopUp(Localized("Menu_GameNotReady", gameName->text));
    return false;
}

Routine TrainingGameButton::GoToGame() {
    if (!MayStart()) co_return;
    Run flash = StartRoutine(Flash());
    co_await flash;
    // Only now: had the user left the tab meanwhile, their next free game would count for the programme.
    TrainingTracker::instance->BeginGame(session.gameLevel);
    // Clears the static state of the game before the new scene loads, so that nothing of an
    // earlier play is taken over.
    Game::b_continue = false;
    Game::c_gameID = -1;
    Game::c_score = 0;
    Scenes::Load(GameInfo::instance->gameScenes.at(session.gameID - 1));
}
