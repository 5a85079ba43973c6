/*
 * Moves the selected look from tab c_btn to tab i. That number is both an index into the five
 * lists and a ScoringType, so the lists must follow the order of that enum.
 */
#include "shell/spare/colors/set_image_color_button.h"

#include "analytics/spare/scoring_handler.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"

void SetImageColorButton::SetButton(int i) {
    // With c_btn starting at 2, a first call with 2 paints nothing and leaves the score type
    // alone.
    if (i == c_btn) return;
    ScoringHandler::instance()->c_scoreType = static_cast<ScoringType>(i);
    Paint(c_btn, buttonColor.at(0), buttonBarUnselected, buttonBarUnselected);
    Paint(i, buttonColor.at(1), CheckScoringColor(i), buttonColorInnerIcon.at(1));
    c_btn = i;
}

Color SetImageColorButton::CheckScoringColor(int i) const {
    return ScoringHandler::instance()->GetScoringColor(static_cast<ScoringType>(i));
}

void SetImageColorButton::Paint(int i, Color face, Color bar, Color ink) {
    buttonListOuter.at(i)->color = face;
    buttonListInner.at(i)->color = face;
    buttonListBar.at(i)->color = bar;
    buttonListInnerIcon.at(i)->color = ink;
    buttonListText.at(i)->color = ink;
}
