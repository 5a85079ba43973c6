/*
 * Holds key frames for one property and plays them relative to a resting value. Begin picks the
 * object and reads that value, Apply writes the value for a time, and End restores the resting
 * one. Begin therefore has to come before the other two.
 */
#include "engine/animation/track.h"

#include <algorithm>

#include "engine/core/faults.h"
#include "engine/math/maths.h"

template <class T>
Track::Track(const AnimatedProperty& what, Mix how, const Keys<T>& course) : property(&what), mix(how) {
    for (const Key<T>& key : course) keys.push_back({key.seconds, AnimatedProperty::Pack(key.value), key.ease});
}

Track Track::Offset(const Keys<Vec2>& keys) { return {AnimatedProperty::Position, Mix::Add, keys}; }
Track Track::Rotation(const Keys<float>& keys) { return {AnimatedProperty::Rotation, Mix::Add, keys}; }
Track Track::Scale(const Keys<float>& keys) { return {AnimatedProperty::Scale, Mix::Multiply, keys}; }
Track Track::Stretch(const Keys<Vec2>& keys) { return {AnimatedProperty::Scale, Mix::Multiply, keys}; }
Track Track::Alpha(const Keys<float>& keys) { return {AnimatedProperty::Alpha, Mix::Replace, keys}; }
Track Track::On(std::string childPath) const {
    Track track = *this;
    track.path = std::move(childPath);
    return track;
}

Track Track::On(Ref<Object> other) const {
    // Clears the path, which would otherwise win over the given object in Begin.
    Track track = On(std::string());
    track.target = other;
    return track;
}

Track::Value Track::ValueAt(float seconds) const {
    auto next = std::ranges::upper_bound(keys, seconds, {}, &Key<Value>::seconds);
    if (next == keys.begin()) return next->value;
    const Key<Value>& last = *std::prev(next);
    if (next == keys.end()) return last.value;
    float share = Eased(next->ease, InverseLerp(last.seconds, next->seconds, seconds));
    return AnimatedProperty::Blend(last.value, next->value, share);
}

void Track::Begin(Ref<Object> animated) {
    if (!path.empty()) {
        target = animated->Find(path);
        if (!target) Faults::Report("Animator", animated->Path() + " has no child " + path);
    } else if (!target && !target.IsGone()) {
        target = animated;
    }
    if (target) resting = property->get(target);
}

void Track::Apply(float seconds) const {
    if (!target || keys.empty()) return;
    Value value = ValueAt(seconds);
    // Starts from the resting value each time, so frames do not add up. A resting scale of -1
    // times 1.2 gives -1.2.
    property->set(target, mix == Mix::Add ? resting + value : mix == Mix::Multiply ? resting * value : value);
}

void Track::End() const {
    if (target) property->set(target, resting);
}
