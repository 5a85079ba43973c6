/*
 * Makes an object hop when touched: the touch sets a trigger that leads from rest to the jump,
 * which returns to rest by itself.
 */
#include "games/traffic/qrb/street/hop.h"

#include "engine/animation/animator.h"
#include "engine/controls/touch_area.h"

void AddHop(Ref<Object> thing, float height) {
    auto animator = thing->Add<Animator>();
    animator->AddState("Stand");
    // The second jump is lower: 19.8 for a height of 44.
    animator->AddState("Hop",
                       {.next = "Stand",
                        .tracks = {Track::Offset(
                            {{0, {}}, {0.16f, {0, height}}, {0.32f, {}}, {0.44f, {0, height * 0.45f}}, {0.56f, {}}})}});
    animator->AddTransition("Stand", "Hop", When::Trigger("Hop"));
    thing->Add<TouchArea>()->pressed += {animator, &Animator::SetTrigger, std::string("Hop")};
}
