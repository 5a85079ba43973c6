/*
 * Builds a pop-up as a hidden object with a veil and, over it, a card whose column holds heading,
 * body and buttons. AddPopUp makes it without answers; AddAnswer and AddOk add them afterwards,
 * and showing `object` opens it. Every answer hides that object again.
 */
#include "shell/kit/pop_up.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/arrangement.h"
#include "shell/kit/entrance.h"
#include "shell/kit/panels.h"
#include "shell/kit/texts.h"
#include "shell/navigation/uncovered_esc_button.h"

namespace {

constexpr float POP_UP_SECONDS = 0.2f;
constexpr float ENTRY_SCALE = 0.94f;

}  // namespace

PopUp AddPopUp(Ref<Object> parent, std::string name, const PopUpOptions& options) {
    PopUp popUp;
    popUp.object = parent->AddChild(std::move(name), {.anchors = Anchors::Fill, .active = false});
    AddEntrance(AddWash(popUp.object, "Veil")->object, POP_UP_SECONDS);

    // A height of 0 lets the card follow its content. The spacing is 0 because the body and the
    // buttons bring their own gaps, 24 and 32, as padding at their top.
    popUp.card = AddColumn(popUp.object, "Card", {.size = {options.width, 0}},
                           {.spacing = 0,
                            .alignment = Anchors::Top,
                            .stretch = true,
                            .padding = {Measure::MARGIN, 48, Measure::MARGIN, 56}});
    // On the card itself, since a child would become an item of the column.
    popUp.card->Add<Picture>()->radius = Measure::PANEL_RADIUS;
    AddEntrance(popUp.card, POP_UP_SECONDS)->fromScale = ENTRY_SCALE;

    popUp.heading = AddHeading(popUp.card, "Heading", options.sign, options.heading);
    popUp.body = AddColumn(popUp.card, "Body", {.anchors = Anchors::Across},
                           {.stretch = true, .padding = {.top = Measure::GAP}});
    popUp.text = AddParagraph(popUp.body, "Text", options.text);
    // Takes up what height is left over if the card is higher than its content, so that the
    // buttons stay at the foot.
    Grow(popUp.card->AddChild("Space"));
    // Hidden until the first AddAnswer shows it.
    popUp.buttons = AddRow(popUp.card, "Buttons", {.anchors = Anchors::Across, .active = false},
                           {.alignment = Anchors::Right, .padding = {.top = 32}});
    return popUp;
}

Ref<Button> PopUp::AddAnswer(std::string name, std::string key, ButtonColors colors) const {
    buttons->Show();
    auto answer = AddButton(buttons, std::move(name), key, {}, {.colors = colors});
    // Only these two keys, compared literally, tie the answer to Esc. The key is compared after
    // AddButton, so it must not be moved into that call.
    if (key == "Common_OK" || key == "Common_Cancel") answer->object->Add<UncoveredEscButton>();
    answer->clicked += {object, &Object::Hide};
    return answer;
}

Ref<Button> PopUp::AddOk() const { return AddAnswer("OkButton", "Common_OK"); }
