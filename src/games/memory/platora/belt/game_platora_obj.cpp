/*
 * Builds a plate from pictures laid over one another, sets them from a `Plate`, and puts such a
 * plate on a button. The button's `edge` doubles as its state: while it is hidden the button is
 * grey and does not shrink under a finger.
 */
#include "games/memory/platora/belt/game_platora_obj.h"

#include "engine/canvas/opacity_group.h"
#include "gameframework/feedback/answer_mark.h"
#include "games/memory/platora/belt/plate_belt.h"
#include "shell/kit/kit.h"

void Game_Platora_obj::Show(const Plate& plate, const std::string& image) {
    dish->image = image;
    dish->color.a = 1 - plate.lid;
    lid->color.a = plate.lid;
    // `lid` runs from 0, open, to 1, closed. At 0.25 the lid floats at 84, a quarter visible, over
    // a dish at 0.75; closed it rests at 54.
    lid->object->at.y = 54 + 40 * (1 - plate.lid);
    question->SetActive(plate.c_state == Plate::State::Asked);
    arrowSprite->SetActive(plate.arrow);
}

Ref<Game_Platora_obj> AddPlate(Ref<Object> parent, const Placement& where) {
    auto plate = parent->AddChild("Plate", where)->Add<Game_Platora_obj>();
    const auto layer = [&](const std::string& name, const std::string& image, const Placement& placement) {
        auto picture = AddPicture(plate->object, name, image, placement);
        // Leaves touches to what holds the plate, such as a button.
        picture->takesTouches = false;
        return picture;
    };
    layer("China", "./art/plate.svg", {.size = {240, 96}});
    plate->dish = layer("Dish", "", {.at = {0, 52}, .size = {144, 144}});
    plate->lid = layer("Lid", "./art/lid.svg", {.size = {190, 152}});
    plate->question = AddValue(plate->lid->object, "Question", "?",
                               TypeStyle::Heading.Sized(96).In(Palette::Deep).Spaced(1), {.at = {0, -6}})
                          ->object;
    plate->arrowSprite = layer("Eye", "./art/eye.svg", {.at = {78, 112}, .size = {76, 76}})->object;
    // Gives the lid its height, which its placement above leaves out.
    plate->Show({}, "");
    return plate;
}

void Game_Platora_Button::setGrey(bool grey) {
    // A plate held down stands at 0.9, and greying it then has no effect. The holder's own 0.9
    // does not count, as this is the plate's scale alone.
    if (grey && plate->object->scale != Vec3(1)) return;
    edge->SetActive(!grey);
    body->alpha = grey ? 0.7f : 1;
    plate->object->SetScale(1);
}

void Game_Platora_Button::pseudoScale(bool pressed) { plate->object->SetScale(pressed && edge->IsActive() ? 0.9f : 1); }

Ref<Game_Platora_Button> AddPlateButton(Ref<Object> parent, std::string name, Vec2 at) {
    auto stand = AddBox(parent, std::move(name), Color::Clear, 0, {.at = at, .size = {290, 176}})->object;
    auto body = stand->AddChild("Body", Filling());
    auto edge = AddShape(body, "Edge", Color::Hex(0xC9701B), 40, Filling({.top = 12, .bottom = -8}));
    AddShape(body, "Face", Color::Hex(0xFFF6EA), 40, Filling({.top = 4}));
    auto button = stand->Add<Game_Platora_Button>();
    button->body = body->Add<OpacityGroup>();
    button->edge = edge->object;
    button->plate = AddPlate(body->AddChild("Holder", {.at = {0, -34}, .scale = 0.9f}));
    // On the stand and not in the body, so that the mark does not fade with it when it goes to
    // 0.7.
    button->mark = AddAnswerMark(stand, {.at = {104, 48}, .size = {88, 88}});
    stand->Add<Button>()->pressChanged += {button, &Game_Platora_Button::pseudoScale};
    return button;
}
