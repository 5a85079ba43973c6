/*
 * Draws the rider from pictures and two line strips, all moved by one angle. AddRiderFigure builds
 * the parts, then SetType gives the frame its image and Roll gives the legs their points. Each
 * Roll adds to the angle, so the pedals and the wheels turn at the same rate.
 */
#include "games/attention/wheelix/bicycle/rider_figure.h"

#include <cmath>

#include "engine/animation/animator.h"
#include "engine/canvas/line_strip.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 HIP{-18, 58};
constexpr Vec2 CRANK{-4, 2};
constexpr float CRANK_LENGTH = 13;
/// Of the thigh, and of the shin.
constexpr float BONE = 37;

/// From the hip over the knee to the toes.
std::vector<Vec2> LegAt(float crankDegrees) {
    // With y upwards, the minus makes the pedal go round clockwise: from (9, 2) at 0 degrees down
    // to (-4, -11) at 90.
    const Vec2 pedal = CRANK + CRANK_LENGTH * Vec2(std::cos(Radians(crankDegrees)), -std::sin(Radians(crankDegrees)));
    const Vec2 half = (pedal - HIP) / 2.0f;
    // Thigh and shin are equally long, so the knee lies square to the middle of the line from hip
    // to pedal, on the forward side. The root needs that line to be at most 74 long, and it
    // reaches about 57.7 + 13 = 70.7.
    const Vec2 knee =
        HIP + half + glm::normalize(Vec2(-half.y, half.x)) * std::sqrt(BONE * BONE - glm::dot(half, half));
    return {HIP, knee, pedal, pedal + Vec2(10, 0)};
}

}  // namespace

void RiderFigure::SetType(BicycleType type) {
    constexpr const char* IMAGES[] = {"./art/tricycle.svg", "./art/bicycle.svg", "./art/racer.svg"};
    frame->image = IMAGES[static_cast<int>(type)];
    wheels[0]->SetActive(type == BicycleType::Tricycle);
}

void RiderFigure::Roll(float degrees) {
    rolled = Repeat(rolled + degrees, 360);
    for (const Ref<Object>& wheel : wheels) wheel->rotation = -rolled;
    legs[0]->points = LegAt(rolled + 180);
    legs[1]->points = LegAt(rolled);
}

void RiderFigure::Cheer() {
    body->image = "./art/rider_cheer.svg";
    body->object->Add<Animator>()->AddState(
        "Cheer", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {0.25f, 5}, {0.75f, -5}, {1, 0}})}});
}

Ref<RiderFigure> AddRiderFigure(Ref<Object> parent, const Placement& placement) {
    auto figure = parent->AddChild("Rider", placement)->Add<RiderFigure>();
    const auto addPart = [&](const char* name, const char* image, Vec2 at, Vec2 size) {
        auto part = AddShape(figure->object, name, Color::White, 0, {.at = at, .size = size});
        part->image = image;
        return part;
    };
    const auto addWheel = [&](float x) {
        return addPart("Wheel", "./art/wheel.svg", {x, 0}, Vec2(2 * RiderFigure::WHEEL_RADIUS));
    };
    const auto addLeg = [&](Color color) {
        auto leg = figure->object->AddChild("Leg")->Add<LineStrip>();
        leg->color = color;
        leg->width = 13;
        return leg;
    };

    auto thirdWheel = addWheel(-RiderFigure::HALF_WHEELBASE - 30);
    // At half size its radius is 18, so lowering it by 18 puts its foot at -36, level with the
    // other wheels.
    thirdWheel->object->at.y = -RiderFigure::WHEEL_RADIUS / 2;
    thirdWheel->object->SetScale(0.5f);
    figure->legs[0] = addLeg(Palette::Deeper);
    // The third wheel has to come first, as SetType shows or hides wheels[0].
    figure->wheels = {thirdWheel->object, addWheel(-RiderFigure::HALF_WHEELBASE)->object,
                      addWheel(RiderFigure::HALF_WHEELBASE)->object};
    figure->frame = addPart("Frame", "", {0, 64}, {200, 160});
    figure->legs[1] = addLeg(Palette::BaseDark);
    figure->body = addPart("Body", "./art/rider.svg", {0, 64}, {200, 160});
    figure->SetType(RiderFigure::BicycleType::Normal);
    figure->Roll(0);
    return figure;
}
