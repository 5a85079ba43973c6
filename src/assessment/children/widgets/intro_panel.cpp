/*
 * Fills in the texts of a page and draws the row of beads that tells how far the child has come.
 */
#include "assessment/children/widgets/intro_panel.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "shell/kit/palette.h"

namespace ChildrenAssessment {

void IntroPanel::Setup(const std::string& newTitle, const std::string& sub1, const std::string& sub2,
                       const std::string& desc) {
    title->text = newTitle;
    subTitle1->text = sub1;
    subTitle2->text = sub2;
    // Hides the parent with all that it holds, whatever sub2 says.
    subTitle1->object->Parent()->SetActive(!sub1.empty());
    description->text = desc;
}

void IntroPanel::ShowPlace(int place, int count) {
    // For place 3 of 5, beads 1 and 2 are ticked at 56, bead 3 is white at 72, beads 4 and 5 are
    // 32, and the rest are hidden.
    for (int i = 1; i <= std::ssize(beads); ++i) {
        const auto& [bead, tick] = beads[i - 1];
        tick->SetActive(i < place);
        bead->object->SetActive(i <= count);
        bead->object->size = Vec2(i < place ? 56 : i == place ? 72 : 32);
        bead->color = i < place ? Palette::TextLight : i == place ? Palette::White : Palette::Base;
    }
}

}  // namespace ChildrenAssessment
