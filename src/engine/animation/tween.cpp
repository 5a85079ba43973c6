/*
 * Moves properties of an object towards target values through a hidden helper component. Start
 * reads the present value and hands a course to Begin, which finishes it at once or queues it for
 * EveryFrame. A Tween holds only the helper and a course number, and it is done as soon as that
 * number is no longer in the list.
 */
#include "engine/animation/tween.h"

#include <algorithm>
#include <utility>

#include "engine/animation/animated_property.h"
#include "engine/core/clock.h"
#include "engine/core/component.h"

/// Runs the tweens of one object, to which it is added with the first of them.
class Tweener : public Component {
public:
    template <class T>
    static Tween Start(Ref<Object> target, const AnimatedProperty& property, T to, float seconds,
                       TweenOptions options) {
        // One helper serves all tweens of the object, so that Begin can find a running one of the
        // same property.
        Ref<Tweener> tweener = target->Get<Tweener>();
        if (!tweener) tweener = target->Add<Tweener>();
        // The start value is read while an older tween may still be under way, so the new one goes
        // on from there without a jump.
        return tweener->Begin({&property, property.get(target), AnimatedProperty::Pack(to), seconds, options});
    }

    bool IsRunning(int number) const { return std::ranges::count(courses, number, &Course::number) > 0; }
    void StopAll() { courses.clear(); }

    void EveryFrame() override {
        for (Course& course : courses) {
            course.elapsed += course.options.unscaled ? Clock::RealFrameTime() : Clock::FrameTime();
            // Arrival gives a share of exactly 1, and so exactly the target. Begin finishes
            // courses of up to 0.001 seconds itself, so the divisor is above 0.
            float share = course.HasArrived() ? 1 : Eased(course.options.ease, course.elapsed / course.seconds);
            course.property->set(object, AnimatedProperty::Blend(course.from, course.to, share));
        }
        // Removed only after the final value has been written.
        std::erase_if(courses, [](const Course& course) { return course.HasArrived(); });
    }

    void WhenHidden() override {
        // The list is emptied before the targets are written, so these tweens already count as
        // done.
        for (const Course& course : std::exchange(courses, {})) course.property->set(object, course.to);
    }

private:
    struct Course {
        /// Frame times do not add up exactly.
        static constexpr float SLACK = 1e-3f;

        // A tween of 0.5 seconds arrives at 0.499.
        bool HasArrived() const { return elapsed >= seconds - SLACK; }

        const AnimatedProperty* property;
        AnimatedProperty::Value from;
        AnimatedProperty::Value to;
        float seconds;
        TweenOptions options;
        float elapsed = 0;
        int number = 0;
    };

    Tween Begin(Course course) {
        // Comes first even if the new course ends at once, or the old one would overwrite its
        // value in the next frame. Properties are compared by address, which works because each is
        // a single constant.
        std::erase_if(courses, [&](const Course& running) { return running.property == course.property; });
        Tween tween;
        if (course.HasArrived() || !object->IsShown()) {
            course.property->set(object, course.to);
        } else {
            tween.tweener = this;
            tween.number = course.number = ++lastNumber;
            courses.push_back(course);
        }
        // Without a helper set, the tween counts as done.
        return tween;
    }

    std::vector<Course> courses;
    int lastNumber = 0;
};

Tween Tween::Move(Ref<Object> object, Vec2 to, float seconds, TweenOptions options) {
    return Tweener::Start(object, AnimatedProperty::Position, to, seconds, options);
}

Tween Tween::Resize(Ref<Object> object, Vec2 to, float seconds, TweenOptions options) {
    return Tweener::Start(object, AnimatedProperty::Size, to, seconds, options);
}

Tween Tween::Scale(Ref<Object> object, float to, float seconds, TweenOptions options) {
    return Tweener::Start(object, AnimatedProperty::Scale, to, seconds, options);
}

// Blends the plain numbers and does not look for the shorter way: from 350 to 10 it turns back
// through 180.
Tween Tween::Rotate(Ref<Object> object, float toDegrees, float seconds, TweenOptions options) {
    return Tweener::Start(object, AnimatedProperty::Rotation, toDegrees, seconds, options);
}

Tween Tween::Fade(Ref<Object> object, float to, float seconds, TweenOptions options) {
    return Tweener::Start(object, AnimatedProperty::Alpha, to, seconds, options);
}

Tween Tween::CrossFade(Ref<Object> object, Color to, float seconds, TweenOptions options) {
    return Tweener::Start(object, AnimatedProperty::Tint, to, seconds, options);
}

void Tween::StopAll(Ref<Object> object) {
    if (Ref<Tweener> running = object->Get<Tweener>()) running->StopAll();
}

bool Tween::IsDone() const { return !tweener || !tweener->IsRunning(number); }
