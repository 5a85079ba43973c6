/*
 * Turns a bare button object into a game's card, for the carousel as well as the grid. It adds the
 * picture and badge, then the script, and routes clicks, presses and drags to that script. The
 * caller gets the script back for any further wiring.
 */
#include "shell/menu/scene/game_card.h"

#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "engine/controls/touch_area.h"
#include "shell/kit/kit.h"
#include "shell/menu/games/game_button_drag_click.h"
#include "shell/menu/games/game_buttons.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/menu_button_state.h"

// The view needs its content and the info its `buttonLoader` before this is called, since both are
// read here.
Ref<GameButtonDragClick> MakeGameCard(Ref<Object> button, Ref<ScrollView> view, Ref<GameInfo> info) {
    constexpr float RADIUS = 22;
    auto frame = button->AddChild("Image", Filling());
    AddShape(frame, "Edge", Palette::Ink.WithAlpha(0.22f), RADIUS, {.at = {0, -6}, .anchors = Anchors::Fill});
    AddPicture(frame, "Image", "", Filling())->radius = RADIUS;
    auto badge = AddShape(button, "EEG", Palette::White, Picture::ROUND, {.at = {78, -78}, .size = {48, 48}});
    AddIcon(badge->object, "Icon", "headband", Palette::BaseDark, {.size = {34, 34}});

    auto script = button->Add<GameButtonDragClick>();
    script->scrollViewContainer = view;
    script->gameInfo = info;
    // Every call adds another `GameButtons` to the content, so it is meant to be called once per
    // view, for the template, and not for each game.
    script->gameButtons = view->content->Add<GameButtons>();
    script->buttonState = button->Add<MenuButtonState>();
    script->buttonState->startButton = info->buttonLoader;

    auto control = button->Add<Button>();
    // The button reports clicks and presses, while the touch area reports drags. Both end in the
    // one script, which can thus tell a tap from the start of a scroll.
    control->clicked += {script, &GameButtonDragClick::OnClick};
    control->pressChanged += {script, &GameButtonDragClick::ShowPress};
    auto area = button->Add<TouchArea>();
    area->dragBegan += {script, &GameButtonDragClick::OnBeginDrag};
    area->dragged += {script, &GameButtonDragClick::OnDrag};
    area->dragEnded += {script, &GameButtonDragClick::OnEndDrag};
    return script;
}
