#pragma once

#include <string>
#include <vector>

#include "engine/animation/animated_property.h"
#include "engine/animation/ease.h"

/// One property's course through an animation state, as key frames: `Track::Scale({{0, 1}, {0.1f, 1.2f}, {0.3f, 1}})`.
/// It moves the animator's object, or another one named by `On`. When the state is left, the property goes back to
/// the resting value that it had when the state was entered.
class Track {
public:
    template <class T>
    struct Key {
        float seconds;
        T value;
        /// How the value is reached from the key before.
        Ease ease = Ease::Smooth;
    };
    /// In the order of their times.
    template <class T>
    using Keys = std::vector<Key<T>>;

    /// Added to the resting position.
    static Track Offset(const Keys<Vec2>& keys);
    /// Degrees added to the resting rotation.
    static Track Rotation(const Keys<float>& keys);
    /// A factor on the resting scale, so that a mirrored object stays mirrored.
    static Track Scale(const Keys<float>& keys);
    /// The same with a factor for each axis.
    static Track Stretch(const Keys<Vec2>& keys);
    /// That of the object's opacity group, or else of its picture or label.
    static Track Alpha(const Keys<float>& keys);

    /// The same track for the object at that path below the animator's ("Arm/Hand"), or for the given object.
    Track On(std::string childPath) const;
    Track On(Ref<Object> other) const;

private:
    friend class Animator;
    using Value = AnimatedProperty::Value;
    enum class Mix { Replace, Add, Multiply };

    template <class T>
    Track(const AnimatedProperty& what, Mix how, const Keys<T>& course);

    float Length() const { return keys.empty() ? 0 : keys.back().seconds; }
    Value ValueAt(float seconds) const;
    void Begin(Ref<Object> animated);
    void Apply(float seconds) const;
    void End() const;

    const AnimatedProperty* property;
    Mix mix;
    Keys<Value> keys;
    std::string path;
    Ref<Object> target;
    Value resting;
};
