/*
 * Deals a set of values, lays them out on keys in two rows and checks that they are tapped in the
 * order of the deal. The base class does the laying out and the checking, while each kind supplies
 * its range of values, its prompt ending and the way a value looks on a key. LayOut has to run
 * before any tap, since the handler compares the key's value with the deal and with Progress.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_sort.h"

#include <fmt/core.h>

#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/kit/kit.h"

using enum TrackEventType;

void Game_Twinvo_Sort::Furnish() {
    stairs = AddPicture(object, "Stairs", "", {.at = {0, 212}, .size = {176, 132}});
    for (int i = 0; i < Ordering::MAX_ITEMS; ++i) {
        // Made for the largest deal and inactive; LayOut shows as many as it needs. Each handler
        // is bound to a position in deal.shown, not to a value.
        keys.push_back(AddTaskKey(object, 112, {.active = false}));
        keys[i]->Get<Button>()->clicked += {this, &Game_Twinvo_Sort::OnButtonClick, i};
    }
}

void Game_Twinvo_Sort::LayOut(Ordering dealt, const std::string& promptEnding) {
    // Stored first, because Count() reads it from here on.
    deal = std::move(dealt);
    gameScript->AddEvent(ITEMTOSORT, Count());

    Prompt->Ask((deal.descending ? "Sort_Descend" : "Sort_Ascend") + promptEnding);
    stairs->image = deal.descending ? "./art/stairs_down.svg" : "./art/stairs_up.svg";
    const float side = Count() > Ordering::MIN_ITEMS ? 192 : 236;
    for (int i = 0; i < Count(); ++i) {
        ShowItem(keys[i], deal.shown[i]);
        keys[i]->object->size = Vec2(side);
        // With a side of 192 the steps are 212 by 220, so the first of four keys, at (-0.5, 0.5)
        // steps, lies at (-106, -30).
        keys[i]->object->at = Vec2(0, -140) + (side + Vec2(20, 28)) * PlaceInRows(i, Count(), 2);
        keys[i]->object->Show();
    }
}

void Game_Twinvo_Sort::OnButtonClick(int index) {
    // The rank is the value's position in the order to tap: with Items 2, 5, 9 a key showing 5 has
    // rank 1. Values must differ, as the search stops at the first match.
    const auto rank = std::ranges::find(deal.Items, deal.shown[index]) - deal.Items.begin();
    // This key has been tapped already, so another tap costs nothing.
    if (rank < Progress) return;
    if (rank > Progress) {
        keys[index]->Outline(Palette::Wrong);
        return gameScript->OnTaskFail(this);
    }

    PlaySound("./sounds/step.wav");
    keys[index]->SetUsed(true);
    // Progress rises before the comparison, so the last key reports success and the earlier ones a
    // click.
    ++Progress == Count() ? gameScript->OnTaskSuccess(this) : gameScript->AddEvent(CLICKDOWN_1, 1);
}

void Game_Twinvo_LetterSort::InitTask(int Difficulty) {
    LayOut(Ordering::Deal(Difficulty, 'A', 'Z'), "ABC");
    gameScript->load.letter_amt += Count();
    // A falling order adds 1, a rising one 0.
    gameScript->load.letter_decrease += deal.descending;
}

void Game_Twinvo_LetterSort::ShowItem(Ref<TaskKey> key, int value) { key->word->text = {static_cast<char>(value)}; }

void Game_Twinvo_LetterSort::AddEndTaskEvent() {
    gameScript->AddEvent(LETTER_AMT, Count());
    gameScript->AddEvent(LETTER_MAXAMT, Ordering::MAX_ITEMS);
    gameScript->AddEvent(LETTER_FACTOR, deal.descending);
}

void Game_Twinvo_NumberSort::InitTask(int Difficulty) {
    LayOut(Ordering::Deal(Difficulty, 0, 9), "");
    gameScript->load.num_amt += Count();
}

void Game_Twinvo_NumberSort::ShowItem(Ref<TaskKey> key, int value) { key->word->text = std::to_string(value); }

void Game_Twinvo_NumberSort::AddEndTaskEvent() {
    gameScript->AddEvent(NUM_AMT, Count());
    gameScript->AddEvent(NUM_MAXAMT, Ordering::MAX_ITEMS);
}

void Game_Twinvo_ShapeSort::InitTask(int Difficulty) {
    LayOut(Ordering::Deal(Difficulty, 3, 10), "Shape");
    gameScript->load.shape_amt += Count();
}

void Game_Twinvo_ShapeSort::ShowItem(Ref<TaskKey> key, int value) {
    // The number of corners names the picture: 5 loads 5.svg. AddTaskKey leaves this layer hidden,
    // hence the Show below.
    key->Image->image = fmt::format("./art/polygons/{}.svg", value);
    key->Image->object->Show();
}

void Game_Twinvo_ShapeSort::AddEndTaskEvent() {
    gameScript->AddEvent(SHAPE_AMT, Count());
    gameScript->AddEvent(SHAPE_MAXAMT, Ordering::MAX_ITEMS);
}
