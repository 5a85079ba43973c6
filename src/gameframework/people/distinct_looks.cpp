/*
 * Dresses a figure by drawing whole random looks until one differs enough from the others. Sharing
 * a hairstyle is enough to reject a look, while clothes and skin count only when both match.
 */
#include "gameframework/people/distinct_looks.h"

#include <algorithm>

#include "engine/canvas/picture.h"
#include "gameframework/people/face_resources.h"

namespace {

constexpr int DRESSING_ATTEMPTS = 100;

}  // namespace

std::string HairstyleOf(Ref<Game_NMRA_Character> figure) {
    // Visible back hair marks a long style, whose front is a different picture.
    return (figure->hair_back->object->IsActive() ? figure->hair_front_F : figure->hair_front_M)->image;
}

void DressUnlike(Ref<Game_NMRA_Character> figure, bool isMale, std::span<const Ref<Game_NMRA_Character>> others) {
    const auto resembles = [&](Ref<Game_NMRA_Character> other) {
        return HairstyleOf(other) == HairstyleOf(figure) ||
               (other->clothes->image == figure->clothes->image && other->body->color == figure->body->color);
    };
    const Face_resources& resources = Face_resources::Packaged();
    // The limit guarantees an end: after 100 failures the last look stays. `others` must not
    // contain the figure itself, which would resemble itself every time.
    for (int attempt = 0; attempt < DRESSING_ATTEMPTS; ++attempt) {
        isMale ? resources.MaleCharacterGeneration(figure) : resources.FemaleCharacterGeneration(figure);
        if (std::ranges::none_of(others, resembles)) return;
    }
}
