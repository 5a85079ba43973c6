#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/game/game.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/sounds/game_sounds.h"
#include "shell/localization/localized.h"

namespace {

constexpr float VERDICT_FONT_SIZE = 70;
constexpr float READING_SECONDS = 3;

}  // namespace

void Game::BringVerdict(const std::string& text) {
    banner->countdownText->fontSize = VERDICT_FONT_SIZE;
    banner->countdownText->text = text;
    banner->cheer->SetActive(b_pass);
    banner->FadeIn();
    PlaySound(b_pass ? GameSounds::LEVEL_PASSED : GameSounds::GAME_OVER);
}

Routine Game::AnnounceVerdict() {
    BringVerdict(VerdictText());
    co_await Seconds(1);

    const float readBy = Clock::Now() + READING_SECONDS;
    co_await Until([&] { return Clock::Now() >= readBy || Input::PointerPressed(); });
    banner->FadeOut();
    co_await Seconds(1);
}

Routine Game::AnnounceGameOver() {
    BringVerdict(Localized(b_pass ? "Game_LevelPass" : "Game_Over"));
    co_await Seconds(1);
    banner->FadeOut();
    // The result would be read through it.
    co_await Until([&] { return banner->done; });
}

std::string Game::VerdictText() const {
    if (!IsTraining()) return b_pass ? Localized("Game_LevelPass") : FailureText();
    if (!b_pass) return Localized("Training_LevelFail");
    return Localized(level < maxlevel ? "Training_LevelPass_Unlock" : "Training_LevelPass");
}

int Game::PointsToPass() const { return Truncate(maxGameScore * static_cast<float>(lvlUpScore) / 100); }

std::string Game::FailureText() const { return Localized("Game_LevelFail", std::to_string(PointsToPass())); }
