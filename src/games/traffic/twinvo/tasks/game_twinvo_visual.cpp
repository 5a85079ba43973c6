/*
 * Deals a set of shapes of which one is the odd one, and shows them in rows on a board. Positions
 * are laid out once in the board's own units; afterwards only the board's scale follows the panel,
 * so a change of width needs no new layout.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_visual.h"

#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/tasks/task_props.h"

namespace {

// In the board's units; AfterFrame turns it into the pitch on the panel.
constexpr float SHAPE_PITCH = 200;

}  // namespace

void Game_Twinvo_Visual::Furnish() {
    board = object->AddChild("Board", {.at = yOffset});
    for (int i = 0; i < OddShapes::MAX_SHAPES; ++i)
        AddKey(board, 36, {.size = Vec2(SHAPE_PITCH - 20), .active = false});
}

void Game_Twinvo_Visual::InitTask(int Difficulty) {
    static constexpr std::array Colors = {TaskColors::White, TaskColors::Red,  TaskColors::Orange, TaskColors::Yellow,
                                          TaskColors::Green, TaskColors::Blue, TaskColors::Purple};
    deal = OddShapes::Deal(Difficulty);
    Answer = deal.Answer;
    const int NumShapes = static_cast<int>(deal.looks.size());
    // Set rather than added up, unlike the number of shapes below.
    gameScript->load.commonTrait = deal.CommonTraits;
    gameScript->load.shapeOdd_amt += NumShapes;

    Prompt->Ask("Twinvo_OddShape");
    for (int i = 0; i < NumShapes; ++i) {
        const auto [outline, fill, color] = deal.looks[i];
        keys[i]->ShowShape(outline, fill, Colors.at(color));
        // Only a full deal takes three rows; smaller ones take two.
        keys[i]->object->at = SHAPE_PITCH * PlaceInRows(i, NumShapes, NumShapes < OddShapes::MAX_SHAPES ? 2 : 3);
        keys[i]->object->Show();
    }
}

// Up to four shapes get a fixed pitch of 250, a scale of 1.25. With more, a panel 1000 wide gives
// 225, a scale of 1.125, and from about 1031 on the limit of 232 holds.
void Game_Twinvo_Visual::AfterFrame() {
    // Three rows of more than 232 would reach the prompt.
    const float pitch = deal.looks.size() < 5 ? 250 : std::min(0.225f * object->MeasuredSize().x, 232.0f);
    board->SetScale(pitch / SHAPE_PITCH);
}

void Game_Twinvo_Visual::AddEndTaskEvent() {
    gameScript->AddEvent(TrackEventType::VISUAL_AMT, static_cast<int>(deal.looks.size()));
    gameScript->AddEvent(TrackEventType::VISUAL_MAXAMT, OddShapes::MAX_SHAPES);
    gameScript->AddEvent(TrackEventType::VISUAL_FACTOR, deal.CommonTraits);
}
