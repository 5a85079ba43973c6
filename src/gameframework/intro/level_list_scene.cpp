/*
 * Builds the row of level beads that slides behind a clipped window. Each slot holds a lock and a
 * bead, and its `LevelSelectButton` fades between them. The row is the content of a scroll view,
 * whose moves and drags go to `InfiniteScrollLevel`, as do clicks on the beads. Positions in the
 * row are in the list's units: the centre is scaled by 1 / `LIST_UNITS`, and what is sized in
 * screen units is scaled back by `LIST_UNITS`.
 */
#include "gameframework/intro/level_list_scene.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "gameframework/helpers/constants.h"
#include "gameframework/intro/level_select_button.h"
#include "shell/kit/kit.h"
#include "shell/menu/levels/infinite_scroll_level.h"

namespace {

constexpr float BEAD_PITCH = 195;
constexpr Vec2 BEAD_SIZE{128, 128};
/// The list has units of its own; so many make one of the screen's.
constexpr float LIST_UNITS = InfiniteScrollLevel::LEVEL_WIDTH / BEAD_PITCH;
/// From the right end to the chosen level: two more are seen beside it.
constexpr float CENTRE_X = -2.5f * BEAD_PITCH;

Ref<OpacityGroup> AddLock(Ref<Object> slot) {
    auto lock =
        AddShape(slot, "Lock", Palette::Deep, Picture::ROUND, {.size = BEAD_SIZE, .scale = LIST_UNITS, .active = false})
            ->object;
    AddShape(lock, "Ring", Palette::BaseDark, Picture::ROUND, Filling())->stroke = Measure::THREAD;
    AddIcon(lock, "Icon", "lock", Palette::TextLight, {.size = {52, 52}});
    return lock->Add<OpacityGroup>();
}

Ref<Object> AddLevelButton(Ref<InfiniteScrollLevel> list, int index) {
    // `index` counts from 0, the names and captions from 1. Index 3 is "Level4" and sits 3 * 195 =
    // 585 screen units to the right of the first.
    std::string number = std::to_string(index + 1);
    auto slot = list->object->AddChild(
        "Slot" + number,
        {.at = {static_cast<float>(index) * InfiniteScrollLevel::LEVEL_WIDTH, 0}, .anchors = Anchors::Left});
    auto level = slot->Add<LevelSelectButton>();
    level->levelLock = AddLock(slot);

    auto bead = AddBead(slot, "Level" + number, "", {.size = BEAD_SIZE, .scale = LIST_UNITS}, ButtonColors::Deck);
    // `LevelSelectButton` fades the bead through this group.
    bead->object->Add<OpacityGroup>();
    bead->clicked += {list, &InfiniteScrollLevel::MoveToCenter, index};
    level->bead = bead->Get<ButtonLook>();
    level->bead->caption->text = number;
    return slot;
}

void AddThread(Ref<Object> parent, Placement placement) {
    // A pivot at the left middle makes the thread grow to the right from its anchor.
    placement.pivot = Vec2(0, 0.5f);
    AddShape(parent, "Thread", Palette::Base, 0, placement);
}

}  // namespace

Ref<InfiniteScrollLevel> AddLevelList(Ref<Object> parent, const Placement& placement, float threadTail) {
    auto area = parent->AddChild("Levels", placement);
    AddText(area, "Caption", "Game_Level", TypeStyle::Body.In(Palette::TextLight),
            {.at = {CENTRE_X, 124}, .anchors = Anchors::Right, .pivot = Vec2(0.5f)});
    AddThread(area, {.size = {threadTail, Measure::THREAD}, .anchors = Anchors::Right});
    // The chosen bead is 487.5 from the right end, the next two 292.5 and 97.5. The one after them
    // would lie 97.5 beyond the end, and as it reaches only 64 to each side, the clip hides it
    // whole.
    auto window = area->AddChild("Window", Filling());
    window->Add<Clip>();

    // The view is one level wide and begins at the chosen one; fingers reach it through a wider child.
    auto centre = window->AddChild("Centre", {.at = {CENTRE_X, 0},
                                              .size = {InfiniteScrollLevel::LEVEL_WIDTH, 0},
                                              .anchors = Anchors::Right,
                                              .pivot = Vec2(0, 0.5f),
                                              .scale = 1 / LIST_UNITS});
    AddBox(centre, "Grip", Color::Clear, 0, {.size = {4000, 240}, .scale = LIST_UNITS});
    auto view = centre->Add<ScrollView>();
    view->horizontal = true;
    view->vertical = false;
    view->wheelStep = 0;
    view->content = centre->AddChild("Row", {.anchors = Anchors::Left});
    // With ten levels the thread is 15 * 195 = 2925 long and the last bead is at 1755, so the
    // thread still passes the window's end when that bead is chosen.
    AddThread(view->content, {.size = {(Constants::MAX_LEVEL + 5) * BEAD_PITCH, Measure::THREAD},
                              .anchors = Anchors::Left,
                              .scale = LIST_UNITS});

    auto list = view->content->Add<InfiniteScrollLevel>();
    list->center = centre;
    // Adding them in order makes a bead's place in `buttons` equal to the index it passes to
    // `MoveToCenter`.
    for (int i = 0; i < Constants::MAX_LEVEL; ++i) list->buttons.push_back(AddLevelButton(list, i));
    view->moved += {list, &InfiniteScrollLevel::OnUpdate};
    view->dragBegan += {list, &InfiniteScrollLevel::StartDrag};
    view->dragEnded += {list, &InfiniteScrollLevel::EndDrag};
    AddFadingEnd(window, Anchors::Left, 0, {BEAD_SIZE.x, 200}, Palette::Deep);
    return list;
}
