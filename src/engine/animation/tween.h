#pragma once

#include "engine/animation/ease.h"
#include "engine/core/ref.h"
#include "engine/math/color.h"
#include "engine/math/vec.h"

class Object;
class Tweener;

struct TweenOptions {
    Ease ease = Ease::Smooth;
    /// Goes on while the time scale is 0.
    bool unscaled = false;
};

/// Takes a property of an object from where it is to a new value, by itself. A new tween of the same property replaces
/// the running one. On an object that is hidden, or when it gets hidden, the value is reached at once.
///
///     Tween::Fade(hint, 0, 0.2f, {.unscaled = true});
///     Tween flight = Tween::Move(tile, {0, -400}, 0.5f, {.ease = Ease::Out});
///     co_await flight;
class Tween {
public:
    /// One that is done.
    Tween() = default;

    /// To an anchored position.
    static Tween Move(Ref<Object> object, Vec2 to, float seconds, TweenOptions options = {});
    static Tween Resize(Ref<Object> object, Vec2 to, float seconds, TweenOptions options = {});
    static Tween Scale(Ref<Object> object, float to, float seconds, TweenOptions options = {});
    static Tween Rotate(Ref<Object> object, float toDegrees, float seconds, TweenOptions options = {});
    /// The alpha of the object's opacity group, or else of its picture or label. An object with none gets a group.
    static Tween Fade(Ref<Object> object, float to, float seconds, TweenOptions options = {});
    /// The colour of the object's picture or label.
    static Tween CrossFade(Ref<Object> object, Color to, float seconds, TweenOptions options = {});
    /// Leaves everything of that object where it is now.
    static void StopAll(Ref<Object> object);

    /// It has arrived, was replaced or stopped, or its object has gone.
    bool IsDone() const;

private:
    friend class Tweener;

    Ref<Tweener> tweener;
    int number = 0;
};
