/*
 * Builds the object tree of Busy Calendar and connects its controls to Game_Calendro. The game
 * component comes before the parts, because the helpers store what they build in its fields and
 * bind its methods to touch events. Learning the list and placing the chips are separate groups on
 * one board, and the placing group starts inactive. Parts that are added later to the same parent
 * are drawn above earlier ones, so the order of the calls matters.
 */
#include "games/decision/calendro/scene.h"

#include "engine/animation/animator.h"
#include "engine/controls/touch_area.h"
#include "engine/input/quick_taps.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/feedback/tap_hand.h"
#include "gameframework/game_scene.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/tutorial/help_page.h"
#include "games/decision/calendro/board/appointment_scene.h"
#include "games/decision/calendro/board/game_calendro_task_button.h"
#include "games/decision/calendro/board/horizontal_scroll_snap.h"
#include "games/decision/calendro/board/wall_calendar.h"
#include "games/decision/calendro/calendro_row.h"
#include "games/decision/calendro/game_calendro.h"
#include "games/decision/calendro/room/study.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

/// They drift across the room, one after another.
Ref<Object> AddDaysGoneBy(Ref<Object> playArea) {
    constexpr int LEAVES = 5;
    auto days = playArea->AddChild("DaysGoneBy", Filling({}));
    days->Hide();
    for (int i = 0; i < LEAVES; ++i) {
        const float start = 0.3f * i;
        // Keeps leaves that follow each other at least 300 apart: the heights are -280, 20, 320,
        // -130 and 170, each used once.
        const float height = 150.0f * (i * 2 % LEAVES) - 280;
        auto leaf = AddPicture(days, "Leaf", "./art/leaf.svg", {.at = {1300, height}, .size = {120, 132}})->object;
        // Each leaf crosses once, from 1300 on the right to -1400 on the left, in 2.2 seconds. The
        // last one starts at 1.2, so all have passed after 3.4 seconds.
        leaf->Add<Animator>()->AddState(
            "Drift", {.tracks = {Track::Offset({{start, {}},
                                                {start + 0.8f, {-1000, 90}, Ease::Linear},
                                                {start + 1.5f, {-1800, -30}, Ease::Linear},
                                                {start + 2.2f, {-2700, 80}, Ease::Linear}}),
                                 Track::Rotation({{start, 50}, {start + 0.9f, -25}, {start + 2.2f, 30}})}});
    }
    return days;
}

// The instruction and the ready button are children of the list, so they appear and go with it.
// The review gets neither.
void AddListPhase(Ref<Object> board, Ref<Game_Calendro> game) {
    game->list = AddAppointmentList(board);
    game->review = AddAppointmentList(board);
    game->review->object->at.y = 64;
    game->listInstruction = AddInstruction(game->list->object, {.at = {0, 408}});
    auto ready = AddButton(game->list->object, "ReadyButton", "Calendro_Ready", {.at = {0, -408}, .size = {400, 104}},
                           {.icon = "check", .fontSize = 48});
    ready->clicked += {game, &Game_Calendro::Clicked};
}

void AddPlacingPhase(Ref<Object> board, Ref<Game_Calendro> game) {
    game->placing = board->AddChild("Placing", {.active = false});
    AddEntrance(game->placing, 0.3f);

    auto chips = game->placing->AddChild("Chips", {.at = {0, 376}});
    for (int i = 0; auto& chip : game->chips) {
        chip = AddTaskButton(chips, "Chip" + std::to_string(i++));
        // Whoever taps a chip twice in place of dragging it is shown how.
        chip->object->Add<QuickTaps>();
        auto touch = chip->Get<TouchArea>();
        // The chip is bound along with the method, so the handler is told which of them was
        // touched.
        touch->pressed += {game, &Game_Calendro::Lift, chip};
        touch->released += {chip->card, &PlayCard::SetSelected, false};
        touch->clicked += {game, &Game_Calendro::ShowHowToDrag, chip};
        touch->dragBegan += {game, &Game_Calendro::BeginDrag, chip};
        touch->dragged += {game, &Game_Calendro::OnDrag};
        touch->dragEnded += {game, &Game_Calendro::EndDrag};
    }

    game->calendar = AddWallCalendar(game->placing, {0, 262});
    game->calendar->sliderMonth->pageChanged += {game, &Game_Calendro::PageTurned};
    for (const auto& day : game->calendar->days) {
        day->Get<TouchArea>()->pressed += {game->calendar, &WallCalendar::Hover, day->object};
        // The empty reference tells the calendar that no day is under the finger any more.
        day->Get<TouchArea>()->released += {game->calendar, &WallCalendar::Hover, Ref<Object>()};
        // A tap places nothing, so it only reminds the player to drag.
        day->Get<TouchArea>()->clicked += {game, &Game_Calendro::NudgeChips};
        // The day is bound here, and the event supplies the pointer as the second argument of
        // DropOn.
        day->Get<TouchArea>()->dropped += {game, &Game_Calendro::DropOn, day};
    }

    game->placingInstruction = AddInstruction(game->calendar->footnote, {});
    game->placingInstruction->widest = game->calendar->footnote->size.x;
    game->placingInstruction->label->fontSize = 32;
    const Color edge = LookOf(TarvelComponent::DecisionMaking).edge;
    // Both drag copies are added after the chips and the calendar, so that they pass above them.
    game->dragExample = AddDragCopy(game->placing, {96, 96}, edge);
    // As a child of the example the hand moves with it. It is shown once here and then comes and
    // goes with its parent.
    auto hand = AddTapHand(game->dragExample->object);
    hand->at = {0, -24};
    hand->rotation = 0;
    hand->Show();
    game->dragObj = AddDragCopy(game->placing, {96, 96}, edge);
    // It points at the day under the finger.
    AddShape(game->dragObj->object, "Tip", Palette::Sun, 4, {.at = {0, -52}, .size = {48, 48}, .rotation = 45})
        ->object->SendToBack();
}

}  // namespace

void BuildCalendroScene(Ref<Object> scene) {
    GameScene kit = AddGameScene(scene, {.gameID = 17,
                                         .folder = "games/decision/calendro",
                                         .ground = Color::Hex(0xA98FF3),
                                         .checkLevelRow = CalendroRow::Check});
    auto game = kit.AddGame<Game_Calendro>();
    game->study = AddStudy(kit);
    game->daysGoneBy = AddDaysGoneBy(kit.playArea);
    auto board = AddBoard(kit, {1420, 960});
    AddListPhase(board, game);
    AddPlacingPhase(board, game);
    game->appointmentResource = AddAppointmentScene(kit.playArea);
    // Added after the appointment scene, so that the points float above it.
    game->scoreText = AddFloatingPoints(kit.playArea);

    AddHelpPage(kit, {{"./art/help_learn.svg", "Calendro_HelpLearn"},
                      {"./art/help_month.svg", "Calendro_HelpMonth"},
                      {"./art/help_drag.svg", "Calendro_HelpDrag"}});
}
