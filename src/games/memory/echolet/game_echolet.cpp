/*
 * Runs a game in which a tune is played and the player has to repeat it on four bars. PlayLevel
 * loops over the rounds: PlayTune sounds the first itemCount notes of soundList, then the routine
 * raises answering and waits until OnClick lowers it, either at a wrong bar or after the last
 * note. OnClick leaves its verdict in correct, which decides between points with a further round
 * and the end of the loop. Praise runs beside the pause between rounds and already announces the
 * next tune.
 */
#include "games/memory/echolet/game_echolet.h"

#include <algorithm>

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/input/pointer.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/hud/game_ui_group.h"
#include "games/memory/echolet/audience.h"
#include "games/memory/echolet/echolet_row.h"
#include "games/memory/echolet/xylophone.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// The pitch of each bar, as a factor on the one recorded tone.
constexpr float tones[Game_Echolet::NUM_TONES] = {0.25f, 0.5f, 0.75f, 1};

/// The tones are the task, so they stay audible when the effects are turned down or off.
constexpr float LOWEST_VOLUME = 0.3f;

/// The end of the pause between two rounds, in which the line already says "Listen".
constexpr float LEAD_IN_SECONDS = 0.8f;

}  // namespace

void Game_Echolet::PrepareLevel() {
    // Set before TellGoal, because TunesFor divides by increment; EcholetRow::Check keeps it at 1
    // or more.
    increment = RoundRow(gameRound).Whole(EcholetRow::POINTS);
    lvlUpScore = RoundRow(gameRound).Whole(EcholetRow::PASS_POINTS);
    ShowRound();
    TellGoal();
}

Routine Game_Echolet::PlayLevel() {
    AskToListen();
    for (; correct; ++displayRound) {
        answerCount = itemCount = TuneLength();
        QueueEvent(ROUNDNUM, displayRound);
        QueueEvent(ROUNDSTART);
        ShowRound();
        QueueEvent(NUMOFSTEPS, itemCount);
        Run tune = StartRoutine(PlayTune());
        co_await tune;

        // Raised before Tell, which picks the line's colour by it, and before the wait, which
        // would otherwise end at once.
        answering = true;
        Tell(Localized("Echolet_YourTurn"));
        co_await Until([&] { return !answering; });
        QueueEvent(ROUNDEND);

        if (correct) {
            ++c_correct;
            longestTune = std::max(longestTune, itemCount);
            AddPoints(increment);
            levelScore = static_cast<float>(sessionScore);
            gameRound = std::min(gameRound + 1, MAXSUBLVL);
            // Started only after gameRound has moved on, since AskToListen reads the length of the
            // next tune. With a roundInterval of 2 it praises for 1.2 seconds and shows the new
            // line for the remaining 0.8.
            StartRoutine(Praise());
        } else {
            ++c_wrong;
            xylophone->thread->Hide();
            instruction->Clear();
        }
        co_await Seconds(roundInterval);
    }
    if (longestTune > 0) {
        Tell(Localized("Echolet_Longest", std::to_string(longestTune)));
    } else {
        TellGoal();
    }
    // Sound leaves the last bar's pitch behind.
    audioSource->pitch = 1;
}

Game::Outcome Game_Echolet::Judge() const {
    Outcome end = Game::Judge();
    end.line = end.passed ? Localized("Echolet_PassedWith", std::to_string(longestTune))
                          : Localized("Echolet_Reached", OutOf(c_correct, TunesFor(lvlUpScore)));
    return end;
}

Routine Game_Echolet::GameOverBanner() {
    Run news = StartRoutine(AnnounceGameOver());
    co_await news;
    instruction->Clear();
}

int Game_Echolet::TuneLength() const { return RoundRow(gameRound).Whole(EcholetRow::TONES_LESS_ONE) + 1; }

void Game_Echolet::ShowRound() {
    topUI->UpdateRound(displayRound, 0);
    topUI->UpdateLevel(level, gameRound);
}

void Game_Echolet::Tell(const std::string& line) {
    instruction->Get<Picture>()->color = answering ? Palette::Right : Palette::Deep;
    instruction->Say(line);
}

void Game_Echolet::TellGoal() {
    xylophone->thread->Hide();
    Tell(Localized("Echolet_Goal", std::to_string(TunesFor(lvlUpScore))));
}

void Game_Echolet::AskToListen() {
    // Here itemCount still holds the round just finished, so equal lengths mean that the same tune
    // comes again; before the first round it is 0, and the line is "Listen".
    Tell(Localized(TuneLength() == itemCount ? "Echolet_Again" : "Echolet_Listen"));
    xylophone->ShowBeads(TuneLength(), 0);
}

Routine Game_Echolet::Praise() {
    // Rounded up: with 190 points missing and 70 for a tune, (190 + 69) / 70 makes 3, as two tunes
    // would bring only 140.
    const int toGo = TunesFor(lvlUpScore - sessionScore);
    xylophone->thread->Hide();
    if (toGo == 0) {
        xylophone->Celebrate();
        audience->Cheer();
    }
    audience->WelcomeNext();
    Tell(Localized(toGo > 0 ? "Echolet_ToGo" : "Echolet_Passed", std::to_string(toGo)));
    co_await Seconds(roundInterval - LEAD_IN_SECONDS);
    AskToListen();
}

Routine Game_Echolet::PlayTune() {
    while (std::ssize(soundList) < itemCount) soundList.push_back(Chance::Below(NUM_TONES));
    for (int i = 0; i < itemCount; ++i) {
        Sound(soundList[i]);
        xylophone->ShowBeads(itemCount, i + 1);
        // Whoever repeats the tune in its own beat may come in a little early.
        co_await Seconds(i + 1 < itemCount ? toneInterval : toneInterval / 2);
    }
    xylophone->ShowBeads(itemCount, 0);
    xylophone->RestMallet();
}

void Game_Echolet::OnClick(int button, const Pointer& pointer) {
    if (!answering || IsSurplus(button, pointer.isSecondTap)) return;
    Sound(button);
    correct = button == NextTone();
    if (correct) {
        // The count drops before it is subtracted: the first right press of a four-note tune gives
        // 4 - 3, one filled bead.
        xylophone->ShowBeads(itemCount, itemCount - --answerCount);
        audience->Hop();
    }
    answering = correct && answerCount > 0;
    if (answering) return;
    xylophone->Judge(correct, button);
    xylophone->RestMallet();
}

// The second tap of two is no mistake. Where the tune repeats the note it may have been meant, and counts; whoever taps
// everything twice then comes back to that bar for the same note.
bool Game_Echolet::IsSurplus(int button, bool isSecondTap) {
    // For the tune 0, 0, 1, a double tap on bar 0 plays both notes and sets notesAhead to 1.
    // Another double tap there is ignored whole: its first tap uses up that 1, and its second is
    // surplus as a second tap.
    const bool isNext = button == NextTone();
    // Before the first right press there is no earlier note, and the index would be -1.
    const bool isSameBar = answerCount < itemCount && button == soundList.at(itemCount - answerCount - 1);
    if (!isSameBar) notesAhead = 0;
    if (isNext) {
        notesAhead += isSecondTap;
        return false;
    }
    return isSecondTap || notesAhead-- > 0;
}

void Game_Echolet::Sound(int button) {
    if (auto audio = AudioManager::instance()) audioSource->volume = std::max(audio->SFXVol, LOWEST_VOLUME);
    audioSource->pitch = tones[button];
    audioSource->PlayClip("./sounds/tone.wav");
    xylophone->Strike(button);
    xylophone->StartRoutine(xylophone->LightButton(button, toneInterval / 2));
}

void Game_Echolet::EventEnd() { QueueGameOver(c_correct, c_wrong); }
