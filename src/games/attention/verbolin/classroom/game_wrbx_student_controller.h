#pragma once

#include <string>

#include "engine/core/component.h"

class Animator;
class Picture;

/// The teacher, who beams and jumps at a right answer, and shakes their head at a wrong one.
class Game_WRBX_StudentController : public Component {
public:
    static constexpr int TEACHERS = 5;

    /// The face lies on the head, which is drawn without a mouth.
    Ref<Picture> body, head, face;
    Ref<Animator> animator;

    void SetTeacher(int i);
    void PlayIdle();
    void CorrectAnim();
    void WrongAnim();

private:
    void React(const std::string& mood, const std::string& movement);
};

Ref<Game_WRBX_StudentController> AddTeacher(Ref<Object> parent, Vec2 at);
