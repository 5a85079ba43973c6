/*
 * Builds the guided sign-up as a hidden tree of objects: a mascot with two bubbles, a card for the
 * name, a card of sliding pages and a closing card. The builders fill the members of one
 * SignUpGuide and its AccountForm, and bind buttons and fields to the guide's methods, which later
 * run the sequence. Order matters, since later builders read what earlier ones stored: the form
 * comes before the cards, and the pages before the foot that counts them.
 */
#include "server/account/sign_up/guide_screen.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/controls/toggle.h"
#include "engine/controls/touch_area.h"
#include "server/account/fields/account_form.h"
#include "server/account/fields/form_fields.h"
#include "server/account/selector/selector.h"
#include "server/account/sign_up/sign_up_guide.h"
#include "server/profile.h"
#include "shell/kit/kit.h"
#include "shell/kit/waiting_dots.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "shell/popups/mail_texts.h"
#include "shell/widgets/paging/swipe_detector.h"

namespace {

// The window reaches one margin past the page on either side, so with two margins between pages
// the neighbours of a resting page lie outside the clip.
constexpr float PAGE_GAP = 2 * Measure::MARGIN;
constexpr float FOOT_HEIGHT = 176;
constexpr TypeStyle HEADING = TypeStyle::SmallTitle.Left().In(Palette::White).Spaced(1.25f);
constexpr TypeStyle NOTE = TypeStyle::Caption.Sized(30).Left().In(Palette::TextLight);

Panel AddCard(Ref<Object> parent, std::string name, float height) {
    Panel card = AddPanel(parent, std::move(name), FormCardPlace(height), {.ground = Palette::Deep, .enters = false});
    // The guide fades a card in and switches its input through this group.
    card.object->Add<OpacityGroup>();
    return card;
}

void AddGuideMascot(Ref<SignUpGuide> guide) {
    const Ref<Object> stage = guide->object;
    // The order counts: the guide flies to place 0 for the greeting and to place 1 beside the
    // form. Each bubble hangs on its place, not on the mascot, so it does not move along during a
    // flight.
    guide->FlyTo = {stage->AddChild("GreetingPlace", {.at = {-320, -40}}),
                    // Half-way between the screen's left edge and the cards
                    stage->AddChild("FormPlace", {.at = {-284, -220}, .anchors = Anchors::At(5.0f / 12, 0.5f)})};
    guide->theMascot = AddMascot(stage, "Mascot", {.at = {-320, 760}});
    guide->SpeechBubble = AddSpeechBubble(guide->FlyTo[0], "GreetingBubble", {.at = {300, 0}, .size = {680, 160}},
                                          {.color = Palette::White});
    guide->SpeechBubble2 =
        AddSpeechBubble(guide->FlyTo[1], "GuideBubble", {.at = {0, 256}, .size = {544, 128}},
                        {.tail = SpeechBubbleOptions::Tail::Down, .color = Palette::White, .fontSize = 36});
}

void AddNameCard(Ref<SignUpGuide> guide, const FormFields& fields) {
    const Panel card = AddCard(guide->object, "NameCard", 0);
    guide->UIEnterName = card.object->Get<OpacityGroup>();
    AddParagraph(card.page, "Heading", "Login_NameTitle", HEADING);
    guide->form->userName = fields.AddName(card.page);
    // Submitting the field and pressing the button below take the same path, so the name is
    // checked alike.
    guide->form->userName->submitted += {guide, &SignUpGuide::ConfirmName};
    AddParagraph(card.page, "QuestionsNote", "Login_QuestionsNote", NOTE);
    AddButton(card.page, "ConfirmNameButton", "Common_Next", {.size = FIELD_SIZE}, {.arrow = true})->clicked +=
        {guide, &SignUpGuide::ConfirmName};
    AddLink(card.page, "ShortFormButton", "Login_ShortForm", {}, Palette::TextLight)->clicked +=
        {guide, &SignUpGuide::Leave};
}

Ref<Object> AddPage(Ref<SwipeDetector> slider, const std::string& headingKey) {
    // The number of pages so far gives the place in the strip, so it is read before this page is
    // added. Page 0 lies at 0, page 1 one field's width and one gap further, page 2 twice that.
    const float place = static_cast<float>(slider->theObjects.size());
    auto page =
        AddColumn(slider->theSlidingObject, "Page",
                  {.at = {place * (FIELD_SIZE.x + PAGE_GAP), 0}, .size = {FIELD_SIZE.x, 0}, .anchors = Anchors::Top},
                  {.stretch = true});
    AddParagraph(page, "Heading", headingKey, HEADING);
    return slider->theObjects.emplace_back(page);
}

void AddPages(Ref<SignUpGuide> guide, const FormFields& fields) {
    const Ref<AccountForm> form = guide->form;
    // The order of the pages is also known to SignUpGuide::IntroducePage, which picks the mascot's
    // words by first, last and in between. A page added or moved here needs a look there.
    auto page = AddPage(guide->Slider, "Login_AboutTitle");
    form->genderSelector = fields.AddGender(page);
    fields.AddBirthDate(page, form, "calendar");

    page = AddPage(guide->Slider, "Login_LifeTitle");
    form->educaSelector = fields.AddEducation(page);
    guide->jobSelector = fields.AddJob(page);
    form->countrySelector = fields.AddCountry(page);
    guide->UICity = fields.AddCity(page, form->countrySelector);
    // The field's own click handlers are dropped so that ChooseCity alone answers, which asks for
    // a country before it opens the list. This has to follow AddCity, which makes the field.
    guide->UICity->field->clicked.Clear();
    guide->UICity->field->clicked += {guide, &SignUpGuide::ChooseCity};

    page = AddPage(guide->Slider, "Login_AccountTitle");
    form->emailAddress = fields.AddEmail(page);
    fields.AddPasswords(page, form);
    if (!Settings::GetBool("server_sends_mail")) AddParagraph(page, "PasswordNote", "PopUp_Verification_NoMail", NOTE);
    form->emailMe = fields.AddEmailMe(page);
    // Both bindings read fields of the form that AddPasswords was handed the form to fill, so they
    // come after it. Submitting leads from the address to the password, and from the repeated
    // password to the final check.
    form->emailAddress->submitted += {form->password, &InputField::Select};
    form->re_password->submitted += {guide, &SignUpGuide::CheckInputs};
}

void AddFoot(Ref<SignUpGuide> guide, Ref<Object> page) {
    const Ref<SwipeDetector> slider = guide->Slider;
    auto dots = AddRow(page, "Dots", {.at = {0, 128}, .size = {0, 20}, .anchors = Anchors::Bottom});
    // One dot for each page, which is why the pages must exist by now.
    for (size_t i = 0; i < slider->theObjects.size(); ++i) {
        slider->dots.push_back(AddShape(dots, "Dot", {}, Picture::ROUND, {.size = {20, 20}}));
    }
    slider->inactiveColor = Palette::Base;

    // The buttons for going on and for finishing share this place, so only one of them should be
    // in sight at a time. The guide hides the first on the last page, and the slider is given the
    // second as its DoneButton.
    const Placement right{.size = {504, FIELD_SIZE.y}, .anchors = Anchors::BottomRight};
    auto previous = AddBead(page, "PreviousPageButton", "chevron_left",
                            {.size = Vec2(FIELD_SIZE.y), .anchors = Anchors::BottomLeft}, ButtonColors::Deck);
    auto next = AddButton(page, "NextPageButton", "Common_Next", right, {.arrow = true});
    auto done = AddButton(page, "FinishGuideButton", "Login_Create", right);
    previous->clicked += {slider, &SwipeDetector::TurnBy, -1};
    next->clicked += {slider, &SwipeDetector::TurnBy, 1};
    done->clicked += {guide, &SignUpGuide::CheckInputs};
    // The dots ask the profile for its state, so the guide need not tell the button when a request
    // starts or ends.
    AddWaitingDots(done, [] { return Profile::instance->IsSigningUp(); });
    done->object->Hide();
    guide->previousButton = previous;
    guide->nextButton = next->object;
    slider->DoneButton = done->object->Add<OpacityGroup>();
}

void AddPagesCard(Ref<SignUpGuide> guide, const FormFields& fields) {
    const Panel card = AddCard(guide->object, "PagesCard", 1000);
    guide->UIStillObjects = card.object->Get<OpacityGroup>();
    // The space left free at the bottom is for the foot, which is added to the card and not to the
    // window, so it neither slides nor gets clipped.
    auto window = card.page->AddChild("Window", Filling({-Measure::MARGIN, 0, -Measure::MARGIN, FOOT_HEIGHT - 8}));
    window->Add<Clip>();
    // Takes the drag of a swipe, which would otherwise end as a tap on the field where it began.
    window->Add<TouchArea>()->dragBegan += {guide, &SignUpGuide::ChangeSlideDetector, true};

    auto slider = guide->Slider = window->Add<SwipeDetector>();
    slider->theSlidingObject = window->AddChild("Strip", Filling());
    // Has to be the gap that AddPage lays the pages out with, or a turn would stop beside the
    // page.
    slider->WidthBetweenObjects = PAGE_GAP;
    slider->theBlocker = fields.blocker;
    slider->deadZone = Measure::TOUCH / 2;
    slider->f_timeSpeed = 0.25f;
    // The pages are added through guide->Slider and its strip, so both are set before this call.
    AddPages(guide, fields);
    AddFoot(guide, card.page);
}

void AddVerificationCard(Ref<SignUpGuide> guide) {
    const Panel card = AddCard(guide->object, "VerificationCard", 0);
    guide->UIVerification = card.object->Get<OpacityGroup>();
    AddParagraph(card.page, "Heading", MailText("PopUp_Verification_Title"), HEADING);
    AddParagraph(card.page, "Text", MailText("PopUp_Verification"), TypeStyle::Body.Left().In(Palette::TextLight));
    AddButton(card.page, "ToLoginButton", "Login_LogIn", {.size = FIELD_SIZE}, {.arrow = true});
}

}  // namespace

Ref<SignUpGuide> AddSignUpGuide(Ref<Object> parent, Ref<Object> selectorBlocker) {
    auto object = parent->AddChild("SignUpGuide", {.anchors = Anchors::Fill, .active = false});
    auto guide = object->Add<SignUpGuide>();
    guide->form = object->Add<AccountForm>();
    // The guide listens from the start, even while hidden. UpdateLayout then does nothing unless
    // the second bubble is in sight.
    Screen::resized += {guide, &SignUpGuide::UpdateLayout};

    // All the fields get the same blocker, and the slider takes it from here too.
    const FormFields fields{selectorBlocker};
    AddGuideMascot(guide);
    AddNameCard(guide, fields);
    AddPagesCard(guide, fields);
    AddVerificationCard(guide);
    auto back = AddBead(object, "LeaveGuideButton", "back", {.at = {64, -48}, .anchors = Anchors::TopLeft});
    back->clicked += {guide, &SignUpGuide::Leave};
    back->object->Add<UncoveredEscButton>();
    return guide;
}
