#pragma once

#include "engine/core/component.h"

class Animator;
class Picture;

/// The teacher, who nods at a right answer and shakes their head at a wrong one.
class Game_WRBX_StudentController : public Component {
public:
    static constexpr int TEACHERS = 5;

    Ref<Picture> body, head;
    Ref<Animator> animator;

    void SetTeacher(int i);
    void PlayIdle();
    void CorrectAnim();
    void WrongAnim();
};

Ref<Game_WRBX_StudentController> AddTeacher(Ref<Object> parent, Vec2 at);
