/*
 * Builds the sign-up page once and wires its parts together. AddSignUp creates the card with the
 * short form, then the guide with a form of its own, then the pop-ups on the overlay, and stores
 * them in the handler as it goes. The later steps read what the earlier ones stored, so the order
 * of the calls matters. Clicks end in the handler, the guide or the policy pop-up.
 */
#include "server/account/sign_up/sign_up_screen.h"

#include "engine/controls/toggle.h"
#include "server/account/fields/form_fields.h"
#include "server/account/login/login_handler.h"
#include "server/account/selector/selector.h"
#include "server/account/selector/selector_field.h"
#include "server/account/sign_up/guide_screen.h"
#include "server/account/sign_up/policy_pop_up.h"
#include "server/account/sign_up/reset_sign_up.h"
#include "server/account/sign_up/sign_up_guide.h"
#include "server/profile.h"
#include "shell/kit/kit.h"
#include "shell/kit/waiting_dots.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

/// Gives the button that calls the guide.
Ref<Button> AddHeader(Ref<Object> page, Ref<LoginHandler> handler) {
    auto header = AddRow(page, "Header", {.size = {0, 96}, .anchors = Anchors::TopEdge}, {.spacing = 32});
    auto back = AddBead(header, "BackButton", "back", {}, ButtonColors::Deck);
    back->clicked += {handler, &LoginHandler::Screen_Login};
    back->object->Add<UncoveredEscButton>();
    Grow(AddParagraph(header, "Heading", "Login_SignUp", TypeStyle::SmallTitle.Left().In(Palette::White))->object);

    auto offer = AddRow(header, "Offer", {.size = {0, 96}}, {.spacing = 16});
    auto disc = AddShape(offer, "Disc", Palette::Sky, Picture::ROUND, {.size = {120, 120}})->object;
    AddMascot(disc, "Mascot", {.size = {124, 105}});
    return AddButton(offer, "GuideButton", "Login_Guide", {}, {.colors = ButtonColors::Deck});
}

void AddDobQuestion(Ref<Object> overlay, Ref<LoginHandler> handler) {
    // The heading is fixed, while the object for the text below it is handed to the handler as
    // confirmDobDialog.
    const PopUp popUp =
        AddPopUp(overlay, "ConfirmDobPopUp", {.sign = Sign::Question, .heading = "ChildPolicy_ConfirmDobTitle"});
    // "No" clears the year in the short form, so that it has to be chosen again.
    popUp.AddAnswer("NoButton", "Common_No", ButtonColors::Light)->clicked +=
        {handler->form->yearSelector, &Selector::ClearSelection};
    popUp.AddAnswer("YesButton", "Common_Yes")->clicked += {handler->policyPopUpScript, &PolicyPopUpScript::Cancel};
    handler->confirmDobPopup = popUp.object;
    handler->confirmDobDialog = popUp.text;
}

}  // namespace

void AddSignUp(Ref<Object> parent, const AppScreen& screen, Ref<LoginHandler> handler) {
    handler->signUpObj = parent->AddChild("SignUp", {.anchors = Anchors::Fill, .active = false});
    // One blocker on the overlay serves the selectors of this form and, passed on below, those of
    // the guide.
    const FormFields fields{AddSelectorBlocker(screen.overlay)};
    const Panel card = AddPanel(handler->signUpObj, "SignUpForm", {.size = {1312, 976}}, {.ground = Palette::Deep});
    auto callGuide = AddHeader(card.page, handler);
    // The handler needs the form from here on: AddDobQuestion binds its "No" button to the form's
    // year selector.
    auto form = handler->form = fields.AddForm(card.page, "Fields", {.at = {0, -132}, .anchors = Anchors::TopEdge});
    form->emailMe = fields.AddEmailMe(form->object->Find(FormFields::SPARE));
    auto foot = AddRow(card.page, "Foot", {.size = {0, FIELD_SIZE.y}, .anchors = Anchors::BottomEdge});
    auto note = foot->AddChild("Note", {.size = FIELD_SIZE});
    auto parentEmail = fields.AddParentEmail(note);
    auto create = AddButton(foot, "CreateAccountButton", "Login_Create", {.size = FIELD_SIZE}, {.fontSize = 44});
    Grow(note);
    Grow(create->object);
    // The dots follow the profile's own state through this function, so nothing here has to switch
    // them on or off.
    AddWaitingDots(create, [] { return Profile::instance->IsSigningUp(); });

    auto guide = handler->guide = AddSignUpGuide(handler->signUpObj, fields.blocker);
    auto reset = handler->signUpObj->Add<ResetSignUp>();
    // Both forms are listed, the short one and the guide's, so that a reset covers what was
    // entered in either.
    reset->resetObj = {form, guide->form};
    // The reset, the guide and the handler share one policy pop-up. It has to be stored before
    // AddDobQuestion runs, which binds the "Yes" button to the handler's pointer.
    reset->policyPopUpScript = guide->policyPopUpScript = handler->policyPopUpScript =
        AddPolicyPopUp(screen.overlay, parentEmail);
    // The birth year can be entered in either form, so the pop-up is given both selectors.
    handler->policyPopUpScript->birthYears = {form->yearSelector, guide->form->yearSelector};
    handler->policyPopUpScript->object->FindBelow("LeaveSignUpButton")->Get<Button>()->clicked +=
        {handler, &LoginHandler::Screen_Login};
    handler->policyPopUpScript->refused += {handler, &LoginHandler::ConsentRefused};
    // The guide takes the place of the card alone. It is itself a child of signUpObj, so hiding
    // that whole object would hide the guide too.
    guide->LoginMenu = card.object;
    guide->shortForm = form;
    AddDobQuestion(screen.overlay, handler);

    callGuide->clicked += {guide, &SignUpGuide::StartSignUpGuide};
    create->clicked += {handler, &LoginHandler::SignUp};
    // The guide's last button and the button of the verification pop-up lead to the same step,
    // whichever way the user signed up.
    guide->object->FindBelow("ToLoginButton")->Get<Button>()->clicked += {handler, &LoginHandler::SignedUp};
    screen.popUps.As<MainPopUpHandler>()->pop_verification->GetBelow<Button>()->clicked +=
        {handler, &LoginHandler::SignedUp};
}
