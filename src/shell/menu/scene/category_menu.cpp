/*
 * Builds the beads that stand for the categories, the thread between them, and the components that
 * lay them out and colour them. One object carries the alignment, both layouts and the colouring,
 * so these find each other there. A click on a bead goes to the menu manager with the category's
 * number, and the manager's `categoryTaken` then leads to the colouring, whose `painted` event
 * lets the beads paint themselves.
 */
#include "shell/menu/scene/category_menu.h"

#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/controls/button.h"
#include "shell/colors/set_image_color_button_game.h"
#include "shell/kit/kit.h"
#include "shell/menu/categories/category_bead.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/categories/radial_buttons_alignment.h"
#include "shell/menu/categories/selected_button_to_target.h"
#include "shell/menu/categories/straight_buttons_alignment.h"
#include "shell/menu/categories/transition_line.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/menu_button_manager.h"

namespace {

/// In the order of `TarvelComponent`.
constexpr const char* BUTTON_NAMES[] = {"CategoryAttention", "CategorySpatial", "CategoryDecision", "CategoryMemory",
                                        "CategoryMultitask"};

// The alignment's object must already carry `SetImageColorButton_Game`, because the new bead
// enters itself in that component's lists.
Ref<Button> AddCategory(Ref<DynamicButtonAlignment> alignment, int category) {
    auto component = static_cast<TarvelComponent>(category);
    ComponentLook look = LookOf(component);
    // The menu's manager plays the sound.
    auto button = AddBead(alignment->object, BUTTON_NAMES[category], look.icon, {.size = Vec2(CategoryBead::SIZE)},
                          ButtonColors::Of(component), ButtonLook::SILENT);
    auto object = button->object;
    object->Add<OpacityGroup>();
    object->Add<SelectedButtonToTarget>();

    auto bead = object->Add<CategoryBead>();
    bead->component = component;
    bead->menu = alignment;
    bead->caption = AddText(object, "Text", look.key, TypeStyle::Strong.Sized(32).Top().Spaced(1.1f),
                            {.size = {320, 0}, .pivot = Vec2(0.5f, 1)});
    bead->caption->takesTouches = true;

    auto colors = alignment->Get<SetImageColorButton_Game>();
    // These three lists run in parallel: face, icon and caption of one category have the same
    // index. A bead that left one out would shift the colours of those after it.
    colors->buttonList.push_back(button->Get<ButtonLook>()->face);
    colors->buttonListInnerIcon.push_back(button->Get<ButtonLook>()->icon);
    colors->buttonListText.push_back(bead->caption);
    colors->painted += {bead, &CategoryBead::Paint};
    return button;
}

}  // namespace

// Both managers must exist, but their links to the menu are made here: `views` gets the alignment
// and the row's place, and `menu` gets the buttons.
void AddCategoryMenu(Ref<Object> panel, Ref<MenuButtonManager> menu, Ref<GamePanelManager> views) {
    auto object = panel->AddChild("DynamicMenu", {.anchors = Anchors::Top});
    object->Add<OpacityGroup>();
    auto alignment = object->Add<DynamicButtonAlignment>();
    // With this centre 968 below the top edge and a radius of 740, a bead straight above the
    // centre stands 968 - 740 = 228 below that edge. The row's place is higher up, at 92.
    alignment->SetMarks(panel->AddChild("ArcCentre", {.at = {0, -968}, .anchors = Anchors::Top}));
    views->TargetPos = panel->AddChild("RowPlace", {.at = {0, -92}, .anchors = Anchors::Top});
    views->DBA = alignment;
    // The layout is worked out anew whenever the screen changes its size.
    Screen::resized += {alignment, &DynamicButtonAlignment::UpdateLayout};

    // The arc and the straight row are two components on the same object, between which the menu
    // can morph.
    auto arc = object->Add<RadialButtonsAlignment>();
    arc->f_radius = 740;
    arc->f_circleComplete = 92;
    object->Add<StraightButtonsAlignment>()->b_EquallyAlignToScreenSize = true;

    // The thread is added ahead of the beads so that they are drawn over it.
    auto thread = object->AddChild("Line")->Add<LineStrip>();
    thread->color = Palette::Base;
    thread->width = Measure::THREAD;
    alignment->TL = thread->object->Add<TransitionLine>();

    // Each bead then paints its face in its own colour.
    auto colors = object->Add<SetImageColorButton_Game>();
    // Two equal entries keep the face's tint the same in either state, while the icon's two
    // entries differ.
    colors->buttonColor = {Palette::White, Palette::White};
    colors->buttonColorInnerIcon = {Palette::Soft, Palette::Ink};
    colors->buttonBarUnselected = Palette::Soft;
    menu->categoryTaken += {colors, &SetImageColorButton_Game::SetButton};

    // One number serves as the index of the name, the value of the component, the argument of
    // `OnClickCheck` and the position in `Arr_MenuButtons`. For example, 3 stands for
    // "CategoryMemory" in all four.
    for (int category = 0; category < std::ssize(BUTTON_NAMES); ++category) {
        auto button = AddCategory(alignment, category);
        button->clicked += {menu, &MenuButtonManager::OnClickCheck, category};
        menu->Arr_MenuButtons.push_back(button->object);
    }
    // This has to follow the loop, so that the alignment gets the full list of five buttons.
    alignment->Arr_Buttons = menu->Arr_MenuButtons;
}
