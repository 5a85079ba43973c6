/*
 * Puts a teacher together from a body, a head and a face, and lets them react to answers. Each
 * reaction sets the face and plays an animator state through `React`. The movements return to
 * "Idle" by themselves, but the face keeps its mood until `PlayIdle` or another reaction changes
 * it.
 */
#include "games/attention/verbolin/classroom/game_wrbx_student_controller.h"

#include <fmt/core.h>

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"

// `i` is part of the file names, from 0 to TEACHERS - 1. The faces are shared by all teachers, so
// the mood stays as it is.
void Game_WRBX_StudentController::SetTeacher(int i) {
    body->image = fmt::format("./art/teachers/body{}.svg", i);
    head->image = fmt::format("./art/teachers/head{}.svg", i);
}

void Game_WRBX_StudentController::PlayIdle() { React("calm", "Idle"); }
void Game_WRBX_StudentController::CorrectAnim() { React("glad", "CorrectAnim"); }
void Game_WRBX_StudentController::WrongAnim() { React("sorry", "WrongAnim"); }

// `mood` has to name a picture and `movement` a state added in `AddTeacher`.
void Game_WRBX_StudentController::React(const std::string& mood, const std::string& movement) {
    face->image = "./art/teachers/" + mood + ".svg";
    animator->Play(movement);
}

Ref<Game_WRBX_StudentController> AddTeacher(Ref<Object> parent, Vec2 at) {
    auto figure = parent->AddChild("Teacher", {.at = at});
    auto teacher = figure->Add<Game_WRBX_StudentController>();
    teacher->body = AddPicture(figure, "Body", "", {.size = {360, 560}});
    // The pivot near the lower edge makes the head turn about the neck, and the face turns with it
    // as its child.
    teacher->head = AddPicture(figure, "Head", "", {.at = {-40, 196}, .size = {220, 240}, .pivot = Vec2(0.5f, 0.1f)});
    teacher->face = AddPicture(teacher->head->object, "Face", "./art/teachers/calm.svg", Filling());
    teacher->SetTeacher(0);

    const Vec2 bowed{0, -20};
    const Track nod = Track::Offset({{0, {}}, {0.2f, bowed}, {0.4f, {}}, {0.6f, bowed}, {0.8f, {}}});
    // The animator sits on the head, so tracks move the head unless told otherwise. The jump has
    // to name the figure to lift the whole teacher.
    const Track jump = Track::Offset({{0, {}}, {0.2f, {0, 56}}, {0.4f, {}}, {0.6f, {0, 36}}, {0.8f, {}}}).On(figure);
    const Track shake = Track::Rotation({{0, 0}, {0.15f, 10}, {0.4f, -10}, {0.65f, 10}, {0.85f, 0}});
    teacher->animator = teacher->head->object->Add<Animator>();
    // Begins and ends at 0, so the loop has no visible seam.
    const Track sway = Track::Rotation({{0, 0}, {1.5f, 2.5f}, {4.5f, -2.5f}, {6, 0}});
    teacher->animator->AddState("Idle", {.loop = true, .tracks = {sway}});
    teacher->animator->AddState("CorrectAnim", {.next = "Idle", .tracks = {nod, jump}});
    teacher->animator->AddState("WrongAnim", {.next = "Idle", .tracks = {shake}});
    return teacher;
}
