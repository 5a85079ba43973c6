/*
 * Gives the object a looping animation with one linear track, which shifts it by `way` in
 * `seconds` and then begins again.
 */
#include "gameframework/helpers/drift_across.h"

#include "engine/animation/animator.h"

void DriftAcross(Ref<Object> thing, float way, float seconds, float start) {
    auto animator = thing->Add<Animator>();
    animator->AddState("Drift",
                       {.loop = true, .tracks = {Track::Offset({{0, {0, 0}}, {seconds, {way, 0}, Ease::Linear}})}});
    animator->Play("Drift", start);
}
