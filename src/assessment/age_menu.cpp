/*
 * Builds a menu that asks which of three assessments to take, and a row of beads that names the
 * chosen one. Both come back switched off and without click handlers, so the caller has to show
 * them and listen to the buttons. Texts are made empty and given two keys, and the cards swap
 * their own picture and note when shown, so one menu serves both kinds of user.
 */
#include "assessment/age_menu.h"

#include "assessment/result/assessment_type_indicator.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/widgets/elderly/for_elderly_training_assessment_options.h"

namespace {

// Halving the height for the elderly leaves a picture 168 high, and the 168 gained make room for
// the note's 160.
constexpr float PICTURE_SIDE = 336;

/// Gives an age's card another picture for users of 60 and over, and a note on what to expect.
class CardForElderly : public Component {
public:
    Ref<Picture> picture;
    std::string usualImage;
    std::string imageForElderly;
    Ref<Object> note;

    // The profile is read at each showing, not when the menu is built, so a change of user shows
    // the next time. A profile has to exist by then.
    void WhenShown() override {
        const bool forElderly = Profile::instance->b_forElderly;
        picture->image = forElderly ? imageForElderly : usualImage;
        picture->object->size.y = forElderly ? PICTURE_SIDE / 2 : PICTURE_SIDE;
        note->SetActive(forElderly);
    }
};

Ref<Label> AddAgeText(Ref<Object> parent, std::string key, std::string forElderlyKey, const TextStyle& style,
                      const Placement& placement) {
    auto label = AddValue(parent, "Text", "", style, placement);
    auto options = label->object->Add<ForElderlyTrainingAssessmentOptions>();
    options->targetTextComponent = label;
    options->defaultKey = std::move(key);
    options->forElderlyKey = std::move(forElderlyKey);
    return label;
}

// `beads` gives both the elderly picture and the place in the row: 1, 2 and 3 put the card at
// -440, 0 and 440, which leaves 40 between cards 400 wide.
Ref<Button> AddAgeCard(Ref<Object> menu, const std::string& group, const std::string& person, int beads) {
    auto card = AddButton(menu, "Age" + group + "Button", "", {.at = {(beads - 2) * 440, -104}, .size = {400, 540}},
                          {.colors = ButtonColors::White});
    auto look = card->Get<ButtonLook>();
    look->face->radius = look->edge->radius = Measure::PANEL_RADIUS;
    auto column = AddColumn(look->face->object, "Column", Filling({.left = 20, .top = 32, .right = 20, .bottom = 24}),
                            {.spacing = 0});
    auto version = column->Add<CardForElderly>();
    version->picture = AddPicture(column, "Picture", "", {.size = Vec2(PICTURE_SIDE)});
    version->picture->radius = Measure::INNER_RADIUS;
    version->usualImage = "assessment/art/" + person + ".svg";
    version->imageForElderly = "assessment/art/beads_" + std::to_string(beads) + ".svg";
    Grow(AddAgeText(column, "AgeMenu_" + group, "AgeMenu_Elderly" + group, TypeStyle::Strong.Sized(48).Spaced(1.2f),
                    {.size = {360, 0}})
             ->object);
    version->note = AddText(column, "Note", "AgeMenu_ElderlyNote" + group,
                            TypeStyle::Body.Sized(32).Spaced(1.25f).Top(), {.size = {360, 160}})
                        ->object;
    // This hangs below the card, outside the column, so it takes no room from the picture and the
    // name.
    AddText(card->object, "Latest", "LatestAssessment_Title", TypeStyle::Body.OneLine(),
            {.at = {0, -88}, .size = {432, 56}, .anchors = Anchors::Bottom});
    return card;
}

}  // namespace

AgeMenu AddAgeMenu(Ref<Object> parent) {
    auto menu = parent->AddChild("AgeMenu", {.anchors = Anchors::Fill, .active = false});
    AddEntrance(menu, 0.3f);
    AddAgeText(menu, "AgeMenu_Question", "AgeMenu_ElderlyQuestion", TypeStyle::Heading,
               {.at = {0, 268}, .size = {1312, 96}});
    // The order is that of `choices`, not of the screen: K12 comes first here but stands in the
    // middle, and N2 stands on the left.
    return {.object = menu,
            .choices = {AddAgeCard(menu, "K12", "schoolchild", 2), AddAgeCard(menu, "N2", "small_child", 1),
                        AddAgeCard(menu, "Adult", "grown_up", 3)},
            .close = AddBead(menu, "CloseAgeMenuButton", "close",
                             {.at = {-Measure::MARGIN, -20}, .anchors = Anchors::TopRight})};
}

Ref<AssessmentTypeIndicator> AddAssessmentTypeIndicator(Ref<Object> parent, Placement placement) {
    placement.size = {248, 88};
    placement.active = false;
    auto indicator = parent->AddChild("AssessmentType", placement)->Add<AssessmentTypeIndicator>();
    // They grow like the three people: equal ones read as steps of the assessment.
    float x = 0;
    for (const auto& [group, side] : {std::pair<std::string, float>{"N2", 16}, {"K12", 24}, {"Adult", 32}}) {
        // Adding the side sets the tops at -18, -10 and -2, so all three beads stand on one line
        // at -34, just above the name that starts at 36.
        const Placement bead{.at = {x, side - 34}, .size = Vec2(side), .anchors = Anchors::TopLeft};
        auto empty = AddShape(indicator->object, "Empty", Palette::Base, Picture::ROUND, bead);
        empty->stroke = Measure::HAIRLINE;
        // The three names share one place, so they are readable with one colored box on at a time.
        // The boxes are kept from left to right, with N2 at index 0.
        auto colored = indicator->object->AddChild("Colored", Filling());
        AddShape(colored, "Bead", Palette::Base, Picture::ROUND, bead);
        AddAgeText(colored, "AgeMenu_" + group, "AgeMenu_Elderly" + group,
                   TypeStyle::Caption.Sized(30).Left().OneLine(), Filling({.top = 36}));
        indicator->emptyBoxes.push_back(empty->object);
        indicator->coloredBoxes.push_back(colored);
        x += side + 8;
    }
    return indicator;
}
