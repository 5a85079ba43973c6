/*
 * Turns a tap on one of several keys into the task's verdict. Derived tasks add their keys when
 * they are furnished and set `Answer`, an index into `keys`, when they are dealt.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_choice.h"

#include "engine/controls/button.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/kit/palette.h"

void Game_Twinvo_Choice::OnButtonClick(int index) {
    // Once the task is over, further taps neither colour a key nor get judged.
    if (!Running) return;
    keys[index]->Outline(index == Answer ? Palette::Right : Palette::Wrong);
    Judge(index == Answer);
}

void Game_Twinvo_Choice::AddKey(Ref<Object> parent, float fontSize, const Placement& placement) {
    auto key = AddTaskKey(parent, fontSize, placement);
    // The size before the push is the new key's own index, so keys must not be reordered or
    // removed later.
    key->Get<Button>()->clicked += {this, &Game_Twinvo_Choice::OnButtonClick, static_cast<int>(keys.size())};
    keys.push_back(key);
}

void Game_Twinvo_Choice::AddThreeKeys(float fontSize) {
    auto row = object->AddChild("Keys", {.at = {0, -240}, .size = {-56, 180}, .anchors = Anchors::Across});
    for (float third : {0.0f, 1.0f, 2.0f})
        AddKey(row, fontSize, {.size = {-16, 0}, .anchors = {{third / 3, 0}, {(third + 1) / 3, 1}}});
}
