#include "games/memory/echolet/game_echolet.h"

#include <algorithm>

#include "engine/core/chance.h"
#include "engine/sound/sound_source.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/tables/level_system.h"
#include "games/memory/echolet/echolet_row.h"
#include "games/memory/echolet/xylophone.h"

using enum TrackEventType;

namespace {

/// The pitch of each bar, as a factor on the one recorded tone.
constexpr float tones[Game_Echolet::NUM_TONES] = {0.25f, 0.5f, 0.75f, 1};

}  // namespace

Routine Game_Echolet::PlayLevel() {
    for (; correct; ++displayRound) {
        LevelUpdate();
        QueueEvent(ROUNDNUM, displayRound);
        QueueEvent(ROUNDSTART);
        ShowRound();
        QueueEvent(NUMOFSTEPS, itemCount);
        Run tune = StartRoutine(PlayTune());
        co_await tune;

        instruction->Ask("Echolet_YourTurn");
        answering = true;
        co_await Until([&] { return !answering; });
        QueueEvent(ROUNDEND);

        if (correct) {
            ++c_correct;
            AddPoints(increment);
            levelScore = static_cast<float>(sessionScore);
            gameRound = std::min(gameRound + 1, MAXSUBLVL);
            instruction->Ask("Echolet_Listen");
        } else {
            ++c_wrong;
        }
        co_await Seconds(roundInterval);
    }
    audioSource->pitch = 1;
    audioSource->PlayClip("gameframework/sounds/game_over.wav");
}

void Game_Echolet::LevelUpdate() {
    using enum EcholetRow::Column;
    const TableRow row = levelSys->GetLevelData(MAXSUBLVL * (level - 1) + gameRound - 1);
    answerCount = itemCount = row.Whole(TONES_LESS_ONE) + 1;
    if (displayRound > 1) return;
    increment = row.Whole(POINTS);
    lvlUpScore = row.Whole(PASS_POINTS);
}

void Game_Echolet::ShowRound() {
    topUI->UpdateRound(displayRound, 0);
    topUI->UpdateLevel(level, gameRound);
    instruction->Ask("Echolet_Listen");
}

Routine Game_Echolet::PlayTune() {
    while (std::ssize(soundList) < itemCount) soundList.push_back(Chance::Below(NUM_TONES));
    xylophone->ShowBeads(itemCount, 0);
    for (int i = 0; i < itemCount; ++i) {
        Sound(soundList[i]);
        xylophone->Strike(soundList[i]);
        co_await Seconds(toneInterval);
    }
    xylophone->RestMallet();
}

void Game_Echolet::OnClick(int button) {
    if (!answering) return;
    Sound(button);
    correct = button == NextTone();
    if (correct) xylophone->ShowBeads(itemCount, itemCount - --answerCount);
    answering = correct && answerCount > 0;
    if (!answering) xylophone->Judge(correct, correct ? -1 : button);
}

// The tones are the task, so they are heard whatever the volume of the effects.
void Game_Echolet::Sound(int button) {
    audioSource->pitch = tones[button];
    audioSource->PlayClip("./sounds/tone.wav");
    xylophone->StartRoutine(xylophone->LightButton(button, toneInterval / 2));
}

void Game_Echolet::EventEnd() {
    QueueEvent(NUMCORRECT, c_correct);
    QueueEvent(NUMWRONG, c_wrong);
    QueueEvent(GAMEOVER);
}
