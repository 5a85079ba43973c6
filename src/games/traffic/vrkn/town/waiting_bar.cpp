/*
 * Builds and steers the card that shows how long its owner has been waiting. One of the Stand
 * methods must come first, since it sets the owner's size, which MoveTo needs, and lists the
 * places to choose from. Places are offsets from the owner's centre in town units, while the parts
 * of the card are laid out in canvas units and scaled down. Show then brings the face, colours,
 * fill and seconds up to date.
 */
#include "games/traffic/vrkn/town/waiting_bar.h"

#include <glm/common.hpp>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "games/traffic/vrkn/rules/patience.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "shell/kit/kit.h"

namespace {

// About 62 by 72 canvas units, which CANVAS_SCALE brings back to SIZE.
constexpr Vec2 BAR_CARD = WaitingBar::SIZE * TownMeasures::ZOOM;
/// Between a bar and its owner.
constexpr float BAR_GAP = 0.1f;

}  // namespace

void WaitingBar::StandBeside(Vec2 carSize, Vec2 heading) {
    const Vec2 right = RightOf(heading);
    ownerSize = glm::abs(heading) * carSize.x + glm::abs(right) * carSize.y;
    // Puts the bar's near edge on the edge of the lane: for a car heading up, (0.9 + 0.74) / 2 =
    // 0.82, less half the bar's width, is 0.45.
    const Vec2 aside = right * (TownMeasures::LANE + SIZE) / 2.0f;
    spots.clear();
    // The right side is tried before the left, and on each side the place level with the car
    // before those shifted along it.
    for (float side : {1.0f, -1.0f}) {
        for (float ahead : {0.0f, 0.3f, -0.3f, 0.6f, -0.6f}) spots.push_back(aside * side + heading * ahead);
    }
}

void WaitingBar::StandAbove(Vec2 figureSize) {
    ownerSize = figureSize;
    const Vec2 reach = (figureSize + SIZE) / 2.0f + BAR_GAP;
    spots = {{0, reach.y},     {reach.x, 0},     {-reach.x, 0},     {reach.x, 0.4f},
             {-reach.x, 0.4f}, {reach.x, -0.4f}, {-reach.x, -0.4f}, {0, -reach.y}};
}

void WaitingBar::MoveTo(Vec2 place) {
    object->at = place;
    // The gap between the two boxes on each axis, negative where they overlap. The axis with the
    // larger gap is the one on which the bar faces its owner.
    const Vec2 out = glm::abs(place) - (ownerSize + SIZE) / 2.0f;
    // The tail may come within 3 of the facing edge, but stays 24 from the ends of that edge. At
    // (0.82, 0) beside an upright car of 0.6 by 1, it lands at about (-28, 0), on the left edge.
    const Vec2 reach = BAR_CARD / 2.0f - (out.x > out.y ? Vec2(3, 24) : Vec2(24, 3));
    tail->at = glm::clamp(-place * TownMeasures::ZOOM, -reach, reach);
    // The seconds keep away from the owner, over whom the points float.
    Vec2& seconds = countDownText->object->Parent()->at;
    seconds.x = std::copysign(seconds.x, place.x);
}

void WaitingBar::Show(const Patience& patience, float countFrom) {
    static constexpr const char* FACES[] = {"./art/face_calm.svg", "./art/face_worried.svg", "./art/face_angry.svg"};
    static constexpr Color COLORS[] = {Palette::Right, Palette::SunEdge, Palette::Wrong};
    object->Show();
    // The moods index both tables, so these must keep the order of Patience::Mood.
    face->image = FACES[static_cast<int>(patience.mood)];
    rim->color = fill->color = COLORS[static_cast<int>(patience.mood)];
    fill->fillAmount = Clamp01(patience.currentWaitingTime / patience.waitingTime);
    countDownText->object->Parent()->SetActive(patience.Left() <= countFrom && patience.mood != Patience::Mood::Angry);
    countDownText->text = std::to_string(Truncate(patience.Left()));
}

Routine WaitingBar::Blink() {
    for (bool lit : {false, true, false, true, false}) {
        fill->SetEnabled(lit);
        co_await Seconds(0.2f);
    }
    // The loop ends on an unlit step. Were the routine stopped during one, the fill would stay
    // hidden.
    fill->SetEnabled(true);
}

Ref<WaitingBar> AddWaitingBar(Ref<Object> parent) {
    auto object =
        parent->AddChild("WaitingBar", {.size = BAR_CARD, .scale = TownMeasures::CANVAS_SCALE, .active = false});
    auto bar = object->Add<WaitingBar>();
    // Parts are added from back to front: the card covers the inner part of the tail and leaves 4
    // units of the rim in sight.
    bar->rim = AddShape(object, "Rim", Palette::Right, 18, Filling());
    bar->tail = AddShape(object, "Tail", Palette::White, 3, {.size = {20, 20}, .rotation = 45})->object;
    AddShape(object, "Card", Palette::White, 14, Filling(Margins::All(4)));
    bar->face = AddPicture(object, "Face", "./art/face_calm.svg", {.at = {0, 8}, .size = {44, 44}});
    auto track = AddShape(object, "Track", Palette::Line, Picture::ROUND, {.at = {0, -22}, .size = {44, 12}});
    bar->fill = AddShape(track->object, "Fill", Palette::Right, Picture::ROUND, Filling());
    // MoveTo flips the sign of this x, and keeps its size.
    auto disc = AddShape(object, "Seconds", Palette::Wrong, Picture::ROUND, {.at = {26, 28}, .size = {38, 38}});
    bar->countDownText = AddValue(disc->object, "CntDownText", "",
                                  TypeStyle::Strong.Sized(30).In(Palette::White).Spaced(1.2f), Filling());
    return bar;
}
