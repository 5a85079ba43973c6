/*
 * Shows the lesson's progress as a row of stars that starts invisible, with faint outlines for the
 * words to come. Each call of `Add` settles the next star and fades the row in. The count never
 * goes back, so a row serves a single lesson.
 */
#include "games/attention/verbolin/classroom/star_row.h"

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "gameframework/helpers/place_in_row.h"
#include "shell/kit/kit.h"

namespace {

constexpr float STAR_PITCH = 100;
constexpr float STILL_TO_COME = 0.25f;
constexpr float MISSED_SCALE = 0.4f;

}  // namespace

void StarRow::Add(bool earned) {
    // `at` throws if there are more calls than stars.
    Ref<Picture> star = stars.at(added++);
    if (earned) {
        star->color = Palette::Sun;
        star->image = "./art/star.svg";
        // An earned star starts at double size and shrinks into its place.
        star->object->SetScale(2);
    }
    Tween::Scale(star->object, earned ? 1 : MISSED_SCALE, 0.5f, {.ease = Ease::Out});
    Tween::Fade(object, 1, 0.15f);
}

Ref<StarRow> AddStarRow(Ref<Object> parent, int count) {
    auto row = parent->AddChild("Stars")->Add<StarRow>();
    row->object->Add<OpacityGroup>()->alpha = 0;
    for (int i = 0; i < count; ++i) {
        const Vec2 place(PlaceInRow(i, count, STAR_PITCH), 0);
        auto star = AddPicture(row->object, "Star", "./art/star_outline.svg", {.at = place, .size = {84, 84}});
        star->color = Palette::White.WithAlpha(STILL_TO_COME);
        row->stars.push_back(star);
    }
    return row;
}
