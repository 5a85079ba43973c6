/*
 * Builds the fixed pieces of the classroom: the framed board, the time bar and the option tiles.
 * The functions keep no state and hand back what the game needs to go on working with them.
 * `AddOptionTile` leaves the height, place and font size of a tile provisional, so
 * `ArrangeOptions` has to run whenever the number of options changes.
 */
#include "games/attention/verbolin/classroom/classroom.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "games/attention/verbolin/classroom/game_wrbx_timer.h"
#include "shell/kit/button_look.h"
#include "shell/kit/kit.h"

namespace {

constexpr Color FRAME_WOOD = Color::Hex(0xE89A4C);
constexpr Color FRAME_EDGE = Color::Hex(0xC9701B);

struct RowLook {
    float height;
    float fontSize;
};
/// Of a single row, of two and of three.
constexpr RowLook ROW_LOOKS[] = {{168, 88}, {136, 72}, {104, 56}};
constexpr float FIRST_ROW_TOP = -76;
constexpr float ROW_GAP = 28;
constexpr float COLUMN_X = 292;

}  // namespace

Ref<Object> AddBlackboard(Ref<Object> parent, const Placement& placement, float frameAbove) {
    auto board = parent->AddChild("Blackboard", placement);
    AddShape(board, "Edge", FRAME_EDGE, 40, Filling({.top = 12, .bottom = -12}));
    AddShape(board, "Frame", FRAME_WOOD, 40, Filling());
    // What is written on the board is to be added to the slate, so it is placed within the frame.
    return AddShape(board, "Slate", Palette::Deep, Measure::INNER_RADIUS,
                    Filling({.left = 18, .top = frameAbove, .right = 18, .bottom = 18}))
        ->object;
}

Ref<Game_WRBX_Timer> AddAnswerTimer(Ref<Object> parent, Vec2 at, float width) {
    auto track = AddShape(parent, "TimerBar", Palette::Deep, Picture::ROUND, {.at = at, .size = {width, 28}})->object;
    auto timer = track->Add<Game_WRBX_Timer>();
    // The pivot at the left end makes the bar shrink towards the left when its x scale falls. The
    // inset of 5 on each side leaves a rim of the track visible.
    timer->image = AddShape(track, "Bar", Palette::Sun, Picture::ROUND,
                            {.at = {5, 0}, .size = {-10, -10}, .anchors = Anchors::Fill, .pivot = Vec2(0, 0.5f)})
                       ->object;
    return timer;
}

OptionTile AddOptionTile(Ref<Object> parent, std::string name, Vec2 at, float width) {
    auto tile = parent->AddChild(std::move(name), {.at = at, .size = {width, 104}});
    auto button = tile->Add<Button>();
    auto look = tile->Add<ButtonLook>();
    look->edge = AddShape(tile, "Edge", FRAME_EDGE, Measure::INNER_RADIUS,
                          Filling({.top = Measure::EDGE, .bottom = -Measure::EDGE}));
    look->face = AddShape(tile, "Face", Palette::White, Measure::INNER_RADIUS, Filling());
    look->face->object->Add<OpacityGroup>();

    // The mark's centre lies 44 from the right edge and it is 64 wide, so it covers 12 to 76. The
    // margin of 80 keeps the text clear of it, and the equal one on the left keeps the text
    // centred.
    auto text =
        AddValue(look->face->object, "Text", "", TypeStyle::Heading.OneLine(), Filling({.left = 80, .right = 80}));
    text->minSize = 34;
    return {button, text, AddAnswerMark(tile, {.at = {-44, 0}, .size = {64, 64}, .anchors = Anchors::Right})};
}

void ArrangeOptions(const std::vector<OptionTile>& options, int count) {
    // One or two options take the first look, three or four the second, five or six the third.
    // There is no look for more than six.
    const RowLook& look = ROW_LOOKS[(count - 1) / 2];
    for (int i = 0; i < std::ssize(options); ++i) {
        const Ref<Object> tile = options[i].button->object;
        tile->SetActive(i < count);
        tile->size.y = look.height;
        // With three options the third has an even index and no partner, so it goes to x 0. The
        // rows are 136 high then, with their middles at -144 and -308.
        const bool isAlone = i % 2 == 0 && i + 1 == count;
        const float side = i % 2 ? COLUMN_X : -COLUMN_X;
        tile->at = {isAlone ? 0 : side,
                    FIRST_ROW_TOP - look.height / 2 - (look.height + ROW_GAP) * static_cast<float>(i / 2)};
        options[i].text->fontSize = look.fontSize;
    }
}
