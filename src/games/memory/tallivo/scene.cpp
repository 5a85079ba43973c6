#include "games/memory/tallivo/scene.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game_scene.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/tutorial/tutorial_stage.h"
#include "games/memory/tallivo/board/game_tallivo_button.h"
#include "games/memory/tallivo/board/pair_table.h"
#include "games/memory/tallivo/game_tallivo.h"
#include "games/memory/tallivo/tallivo_row.h"
#include "games/memory/tallivo/tutorial/game_tallivo_tutorial.h"
#include "shell/kit/kit.h"

namespace {

using Row = Game_Tallivo::Row;

Ref<Object> AddFittedRow(Ref<Object> room, std::string name, float height, float largestScale) {
    auto row = room->AddChild(std::move(name), {.size = {0, height}});
    row->Add<FitToParent>()->largestScale = largestScale;
    row->Add<OpacityGroup>()->alpha = 0;
    return row;
}

Ref<Game_Tallivo_Button> AddTouchedCard(Ref<Object> parent, const std::string& name, float y, Ref<Game_Tallivo> game,
                                        Row row, int index) {
    auto card = AddTallivoCard(parent, name + std::to_string(index), {0, y});
    card->object->Add<OpacityGroup>();
    auto touch = card->object->Add<TouchArea>();
    touch->clicked += {game, &Game_Tallivo::OnClick, row, index};
    touch->dragBegan += {game, &Game_Tallivo::OnDragBegin, row, index};
    touch->dragged += {game->table, &PairTable::OnOptionDrag};
    touch->dragEnded += {game->table, &PairTable::OnOptionDragEnd};
    touch->dropped += {game, &Game_Tallivo::OnDrop, row, index};
    return card;
}

void AddPairTable(Ref<Object> area, Ref<Game_Tallivo> game) {
    auto table = game->table = area->AddChild("Table", Filling())->Add<PairTable>();
    table->pairRow =
        AddFittedRow(table->object->AddChild("PairRoom", Filling({40, 120, 40, 276})), "Pairs", 548, 1.05f);
    table->tray = AddShape(table->object, "Tray", Palette::Deep, Measure::PANEL_RADIUS,
                           {.at = {0, 20}, .size = {-80, 216}, .anchors = Anchors::BottomEdge, .active = false})
                      ->object;
    table->optionRow =
        AddFittedRow(table->tray->AddChild("OptionRoom", Filling({16, 8, 16, 12})), "Options", 250, 0.74f);
    for (int i = 0; i < PairBoard::DIGITS; ++i) {
        auto pair = table->pairRow->AddChild("Pair", {.active = false});
        AddPairThread(pair, {0, -6});
        table->NumberButtons[i] = AddTouchedCard(pair, "Number", 152, game, Row::Numbers, i);
        table->ImageButtons[i] = AddTouchedCard(pair, "Image", -152, game, Row::Images, i);
        table->optionButtons[i] = AddTouchedCard(table->optionRow, "Option", 0, game, Row::Options, i);
    }
    table->dragImage = MakeTallivoCard(AddDragCopy(table->object, Game_Tallivo_Button::SIZE, Palette::SunEdge));
}

}  // namespace

void BuildTallivoScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 19,
                                         .folder = "games/memory/tallivo",
                                         .ownName = "Tallivo",
                                         .ground = Palette::Sun,
                                         .checkLevelRow = TallivoRow::Check});
    auto game = kit.AddGame<Game_Tallivo>();
    AddScenery(kit);
    game->instructions = AddInstruction(kit.playArea);
    AddPairTable(kit.playArea, game);
    auto done = AddButton(kit.playArea, "DoneButton", "Common_Done",
                          {.at = {0, 72}, .size = {400, 120}, .anchors = Anchors::Bottom, .active = false},
                          {.colors = ButtonColors::Deck, .icon = "check", .fontSize = 52});
    done->clicked += {game, &Game_Tallivo::OnDoneClick};
    game->DoneButton = done->object;
    game->mark = AddAnswerMark(kit.playArea, {.at = {0, 70}, .size = {260, 260}});
    AddTallivoTutorial(AddTutorialStage(kit));
}
