/*
 * Builds the carousel view of a category's games: details of the centred game, a horizontally
 * scrolled strip, and the template from which the strip's buttons are made. The results are handed
 * out through the list and its `GameInfo`, which keep references to the texts, the scroller, the
 * holder and the template. The carousel listens to the scroll view's events, and the template's
 * script gets both the carousel and the shared info. The list must therefore have its `gameInfo`
 * before the view is built.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "shell/kit/kit.h"
#include "shell/menu/games/game_button_drag_click.h"
#include "shell/menu/games/game_info.h"
#include "shell/menu/games/infinite_scroll.h"
#include "shell/menu/main_game_button_script.h"
#include "shell/menu/menu_button_state.h"
#include "shell/menu/scene/game_card.h"
#include "shell/menu/scene/game_views.h"

namespace {

// The row, its signs and the square badges all share this height.
constexpr float SKILL_HEIGHT = 56;

// The window stays in place while the content, which carries the `InfiniteScroll`, moves in it.
// The window also serves as the carousel's `center`.
Ref<InfiniteScroll> AddCarousel(Ref<Object> view, Ref<MainGameButtonScript> list) {
    auto window = view->AddChild("Carousel", {.at = {0, -220}, .size = {0, 388}, .anchors = Anchors::TopEdge});
    auto scroll = window->Add<ScrollView>();
    scroll->horizontal = true;
    scroll->vertical = false;
    // With unbounded movement the scroll view sets no end to the strip, as suits a carousel that
    // goes on without one.
    scroll->movement = ScrollView::Movement::Unbounded;
    scroll->decelerationRate = 0.02f;
    scroll->wheelStep = 0;
    // At this scale the buttons stand as far apart in the world as the carousel reckons.
    float scale = InfiniteScroll::MAXDIST * Canvas::USUAL_UNITS_PER_WORLD_UNIT / InfiniteScroll::i_MAX_DISTANCE;
    scroll->content = window->AddChild("Content");

    auto carousel = scroll->content->Add<InfiniteScroll>();
    // This placeholder is there for its scale alone. `SetMarks` gives it to both orientations, so
    // the spacing does not change when the screen is turned.
    carousel->SetMarks(window->AddChild("ContentPlace", {.scale = scale}));
    carousel->buttonScript = list;
    carousel->center = window;
    carousel->LessPanel = scroll;
    // Movement and the three stages of a drag are reported separately, so the carousel also hears
    // of movement while no finger drags.
    scroll->moved += {carousel, &InfiniteScroll::OnUpdate};
    scroll->dragBegan += {carousel, &InfiniteScroll::StartDrag};
    scroll->dragged += {carousel, &InfiniteScroll::OnDrag};
    scroll->dragEnded += {carousel, &InfiniteScroll::EndDrag};
    return carousel;
}

// The sign starts hidden and becomes the `pointer` of the button's state. The edge goes in first
// and 5 units lower, so it shows as a rim beneath the face.
Ref<Object> AddPlaySign(Ref<Object> button) {
    auto sign =
        button->AddChild("Play", {.size = {55, 55}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f), .active = false});
    sign->Add<OpacityGroup>();
    AddShape(sign, "Edge", Palette::SunEdge, Picture::ROUND, {.at = {0, -5}, .anchors = Anchors::Fill});
    AddBox(sign, "Face", Palette::Sun, Picture::ROUND, Filling());
    AddIcon(sign, "Icon", "play", Palette::Ink, {.size = {31, 31}});
    return sign;
}

// The carousel must already have its `LessPanel`, with content in place, because `MakeGameCard`
// adds the highlight's component to that content.
Ref<Object> AddButtonTemplate(Ref<Object> holder, Ref<InfiniteScroll> carousel, Ref<GameInfo> info) {
    constexpr float SIZE = 219;
    auto button = holder->AddTemplate("CarouselButton", {.size = Vec2(SIZE)});
    button->Add<OpacityGroup>();
    auto script = MakeGameCard(button, carousel->LessPanel, info);
    // The pivot is the text's top edge, so the title starts 14 units beneath the button and its
    // box ends 14 + 80 = 94 units beneath it.
    auto title = AddText(button, "TitleText", "", TypeStyle::Body.Sized(30).Top().Spaced(1.2f),
                         {.at = {0, -14}, .size = {SIZE, 80}, .anchors = Anchors::Bottom, .pivot = Vec2(0.5f, 1)});
    // The title hangs outside the button's square, so it has to take touches itself to be part of
    // what can be tapped.
    title->takesTouches = true;
    title->object->Add<OpacityGroup>();
    script->scrollView = carousel;
    script->b_needCenter = script->buttonState->b_checkPos = true;
    script->buttonState->pointer = AddPlaySign(button);
    // This joins the `OnClick` that `MakeGameCard` has already attached, so one click reaches both
    // methods.
    button->Get<Button>()->clicked += {script, &GameButtonDragClick::ScrollToIndex};
    return button;
}

// The dot and the skill, a badge with its name, are two separate children of the sign. A width of
// 0 leaves it to the rows to grow with what they hold.
Ref<Object> AddComponentSign(Ref<Object> row, TarvelComponent component) {
    auto sign = AddRow(row, NameOf(component), {.size = {0, SKILL_HEIGHT}});
    AddShape(sign, "Dot", Palette::Line, Picture::ROUND, {.size = {16, 16}});
    auto skill = AddRow(sign, "Skill", {.size = {0, SKILL_HEIGHT}}, {.spacing = 12});
    AddBadge(skill, "Badge", component, {.size = Vec2(SKILL_HEIGHT)});
    AddText(skill, "Name", LookOf(component).key, TypeStyle::Caption.Sized(30));
    return sign;
}

// Title and description start empty; `GameInfo` holds on to them and to the signs.
void AddDetails(Ref<Object> view, Ref<GameInfo> info) {
    info->gameTitle = AddValue(view, "GameTitle", "", TypeStyle::SmallTitle,
                               {.at = {0, -630}, .size = {1120, 80}, .anchors = Anchors::Top});
    info->gameDesc = AddValue(view, "GameDescription", "", TypeStyle::Body.In(Palette::Soft).Top(),
                              {.at = {0, -708}, .size = {1240, 108}, .anchors = Anchors::Top});
    // In the middle at 16:9; on narrower screens further to the left, clear of the button in the corner.
    const Placement beside{
        .at = {-480, 52}, .size = {0, SKILL_HEIGHT}, .anchors = Anchors::At(0.75f, 0), .pivot = Vec2(0.5f, 0)};
    // For a panel 1920 wide the anchor is at 1440, and 1440 - 480 = 960 is its middle. At a width
    // of 1440 the row centres on 1080 - 480 = 600, which is 120 left of the middle.
    auto row = AddRow(view, "Skills", beside, {.spacing = 16});
    // Each sign's index in `gameComponentDisplay` equals its component's value. The loop relies on
    // `Multitasking` being the last value of an enum that counts up from 0 without gaps.
    for (int i = 0; i <= static_cast<int>(TarvelComponent::Multitasking); ++i) {
        info->gameComponentDisplay.push_back(AddComponentSign(row, static_cast<TarvelComponent>(i)));
    }
}

}  // namespace

// The carousel has to be stored in the list before the template is made, since the template is
// wired to it.
Ref<Object> AddCarouselView(Ref<Object> panel, Ref<MainGameButtonScript> list) {
    auto view = panel->AddChild("GameLessPanel", {.anchors = Anchors::Fill, .active = false});
    view->Add<OpacityGroup>();
    AddDetails(view, list->gameInfo);
    list->infiniteScroll = AddCarousel(view, list);
    // The inactive holder keeps what is put into it off the screen.
    list->GLP_buttonHolder = view->AddChild("Holder", {.active = false});
    list->GLP_ButtonPrefab = AddButtonTemplate(list->GLP_buttonHolder, list->infiniteScroll, list->gameInfo);
    return view;
}
