/*
 * Deals a mental rotation round, paints the model upright and both answer boards turned by the
 * same angle, and judges the clicked board. The wording and the arrow are picked from that angle
 * too, so they agree with the boards.
 */
#include "assessment/adult/questions/q3_visuospatial.h"

#include "assessment/adult/choice_look.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "shell/localization/localized.h"

namespace {

void PaintBoard(Ref<Object> board, const RotationRound::Board& levels, int angle) {
    for (int i = 0; i < RotationRound::TILES; ++i) {
        // Levels run from 0 to 15, so the lightest tile gets 15/16 = 0.9375 and none is pure
        // white.
        const float grey = static_cast<float>(levels[i]) / RotationRound::TILES;
        board->Child(i)->Get<Picture>()->color = {grey, grey, grey, 1};
    }
    board->rotation = static_cast<float>(angle);
}

std::string RotationInstruction(int angle) {
    const char* key = angle > 0 ? "Ins_Image_Rotate_AntiClockwise" : "Ins_Image_Rotate_Clockwise";
    // A half turn ends the same either way, so it has a key of its own.
    if (angle == 180) key = "Ins_Image_Rotate";
    return Localized(key, std::to_string(std::abs(angle))) + "\n" + Localized("Ins_Image_Rotate_Choice");
}

}  // namespace

void Q3_Visuospatial::BeginRound(int) {
    deal = RotationRound::Deal();
    PaintBoard(boardQns, deal.model, 0);
    PaintBoard(boardAnsL, deal.LeftIsCorrect ? deal.model : deal.altered, deal.angle);
    PaintBoard(boardAnsR, deal.LeftIsCorrect ? deal.altered : deal.model, deal.angle);
    for (const auto& choice : choices) choice->SetSelected(false);
    instruction->text = RotationInstruction(deal.angle);
    arrow->image = deal.angle == 180 ? "assessment/adult/art/half_turn.svg" : "assessment/adult/art/quarter_turn.svg";
    // The quarter-turn image is flipped for the anticlockwise turn.
    arrow->object->scale.x = deal.angle == 90 ? -1 : 1;
}

void Q3_Visuospatial::ClickAns(int clickans) {
    if (answered) return;
    choices[clickans]->SetSelected(true);
    // A click on 1 while LeftIsCorrect is false compares false with false, and so counts as right.
    Answer((clickans == 0) == deal.LeftIsCorrect);
}
