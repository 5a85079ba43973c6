#include "games/traffic/vrkn/town/waiting_bar.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "games/traffic/vrkn/rules/patience.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "shell/kit/kit.h"

void WaitingBar::Show(const Patience& patience, float countFrom) {
    static constexpr const char* FACES[] = {"./art/face_calm.svg", "./art/face_worried.svg", "./art/face_angry.svg"};
    static constexpr Color COLORS[] = {Palette::Right, Palette::SunEdge, Palette::Wrong};
    object->Show();
    const bool isCalm = patience.mood == Patience::Mood::Calm;
    object->SetScale((isCalm ? 1.1f : 1.35f) * TownMeasures::CANVAS_SCALE);
    // Where faces crowd, the one that has just lost its smile comes out on top, with its road or crossing.
    if (!isCalm && face->image == FACES[0]) {
        object->Parent()->BringToFront();
        object->Parent()->Parent()->BringToFront();
    }
    face->image = FACES[static_cast<int>(patience.mood)];
    fill->color = COLORS[static_cast<int>(patience.mood)];
    fill->fillAmount = Clamp01(patience.currentWaitingTime / patience.waitingTime);
    countDownText->object->Parent()->SetActive(patience.Left() <= countFrom && patience.mood != Patience::Mood::Angry);
    countDownText->text = std::to_string(Truncate(patience.Left()));
}

Routine WaitingBar::Blink() {
    for (bool lit : {false, true, false, true, false}) {
        fill->SetEnabled(lit);
        co_await Seconds(0.2f);
    }
    fill->SetEnabled(true);
}

Ref<WaitingBar> AddWaitingBar(Ref<Object> parent, Vec2 at) {
    auto object =
        AddShape(parent, "WaitingBar", Palette::Ink, 18, {.at = at, .size = {58, 68}, .active = false})->object;
    auto bar = object->Add<WaitingBar>();
    AddShape(object, "Card", Palette::White, 15, Filling(Margins::All(3)));
    bar->face = AddPicture(object, "Face", "./art/face_calm.svg", {.at = {0, 8}, .size = {40, 40}});
    auto track = AddShape(object, "Track", Palette::Line, Picture::ROUND, {.at = {0, -21}, .size = {44, 13}});
    bar->fill = AddShape(track->object, "Fill", Palette::Right, Picture::ROUND, Filling());
    auto disc = AddShape(object, "Seconds", Palette::Wrong, Picture::ROUND, {.at = {30, 26}, .size = {38, 38}});
    bar->countDownText = AddValue(disc->object, "CntDownText", "",
                                  TypeStyle::Strong.Sized(30).In(Palette::White).Spaced(1.2f), Filling());
    return bar;
}
