#pragma once

#include <string>

#include "engine/core/component.h"
#include "games/memory/pondivar/pond/flock.h"

class AnswerMark;
class Label;
class Picture;

/// One duck on the pond. Its object stays at its place with the ring and the mark, and its picture flies.
class Game_Pondivar_Duck : public Component {
public:
    Ref<Picture> bird;
    Ref<Object> i_selected;
    Ref<AnswerMark> mark;
    Ref<Label> reason;
    /// It moves while the time scale is 0: in the tutorial.
    bool unscaled = false;

    static std::string ImageOf(int kind, const char* pose = "sitting");

    /// Sits it down at its place, unselected.
    void Init(const Flock::Duck& dealt);
    bool IsSelected() const { return i_selected->IsActive(); }
    /// Wanders for so many seconds, takes one more to return, and lands turned if it was dealt so.
    Routine Fly(float seconds);
    /// A right one flies off, and any other dives.
    Routine PlayEndAnimation(bool b_correct);
    /// Says below the cross why it got one.
    void Explain(const std::string& key);

    void EveryFrame() override;

private:
    Routine FlyAway();
    Routine Dive();
    void CreateACurve(Vec2 end);
    /// Gives whether the curve has ended.
    bool CurveStep();
    void FlyTo(Vec2 place, bool facingLeft);
    void SitDown();
    /// Bobs, blinks and dips its bill. It never turns, since the way that it faces is to be remembered.
    void Idle();
    float FrameTime() const;

    Flock::Duck home;
    // The present curve, in the field's units
    Vec2 startPt;
    Vec2 endPt;
    float curveTime = 0;
    float f_speed = 1;
    float wingTime = 0;

    bool isSitting = false;
    float idleTime = 0;
    float bobSeconds = 2;
};

/// Hidden until `Init`. Its object has a `Button`.
Ref<Game_Pondivar_Duck> AddDuck(Ref<Object> field, std::string name, bool unscaled = false);
/// The sign of a kind, as a duck on a disc that faces neither way: in full colour where the kind is watched, else small
/// and struck out.
Ref<Picture> AddKindIcon(Ref<Object> parent, int kind, Vec2 at = {});
void ShowWatched(Ref<Picture> icon, bool watched);
