/*
 * Builds the account page of the settings as a sheet with a header, a scrolling list and a deck of
 * buttons. The list holds both the profile form and the guest's form, and `AccountHandler::Fill`
 * picks the one to show. Changes in the profile form go to `ProfileUpdate`, which also takes the
 * taps on the save and register buttons and the answers of the pop-ups. The forms have to exist
 * before their events are connected, so `AddAccountPage` builds first and wires afterwards.
 */
#include "server/account/page/account_page.h"

#include <utility>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/layout/line_layout.h"
#include "server/account/fields/account_form.h"
#include "server/account/fields/form_fields.h"
#include "server/account/page/account_button_trigger.h"
#include "server/account/page/profile_update.h"
#include "server/account/selector/selector.h"
#include "server/account/selector/selector_field.h"
#include "server/account/sign_up/policy_pop_up.h"
#include "server/account/sign_up/policy_pop_up_script.h"
#include "server/logout/logout_check.h"
#include "server/logout/logout_panels.h"
#include "server/notices/notice_board.h"
#include "shell/kit/kit.h"
#include "shell/kit/waiting_dots.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/settings/scene/settings_card.h"

namespace {

constexpr float PADDING = 40;
constexpr float DECK_HEIGHT = 144;
constexpr float HEADER_HEIGHT = 112;
/// With what a guest must fill in to register in sight, and with the whole form.
constexpr float COLLAPSED_HEIGHT = 536;
constexpr float EXPANDED_HEIGHT = 888;

void AddHeader(Ref<Object> page, Ref<AccountHandler> handler, Ref<Object> notices) {
    auto header =
        AddRow(page, "Header", {.size = {0, Measure::TOUCH}, .anchors = Anchors::TopEdge}, {.padding = {.left = 8}});
    // The handler keeps the heading because `Fill` changes its text between guest and registered
    // user.
    handler->heading =
        AddParagraph(header, "Heading", "Profile_Title", TypeStyle::SmallTitle.Sized(56).Left().Spaced(1.2f));
    // By taking the spare width, the heading pushes the bell and the fold button to the right end.
    Grow(handler->heading->object);
    AddBead(header, "NoticesButton", "bell", {.size = Vec2(Measure::TOUCH)}, ButtonColors::Light)->clicked +=
        {notices, &Object::Show};
    AddFoldButton(header, handler);
}

/// Keeps a field's hint above its text, for a password, whose dots don't say what they are.
void KeepHintAsCaption(Ref<InputField> field) {
    // Once the field no longer knows its hint, it can't hide it when text is entered. The label
    // itself stays in place as an ordinary child.
    const Ref<Object> hint = std::exchange(field->placeholder, {});
    // Read before the hint is moved, so that caption and text both keep the old distance from the
    // left edge.
    const float left = hint->OffsetMin().x;
    // In a field 104 high, the caption takes the part from 8 to 48 and the text that from 44 to
    // 100.
    hint->Place(Filling({.left = left, .top = 8, .right = 32, .bottom = 56}));
    hint->Get<Label>()->fontSize = 30;
    hint->Get<Label>()->minSize = 27;
    field->object->Find("Window")->Place(Filling({.left = left, .top = 44, .right = 32, .bottom = 4}));
}

void AddForms(Ref<Object> page, Ref<AccountHandler> handler, Ref<Object> blocker) {
    // The window reaches into the padding, which has room for a field's ring and for the scroll bar.
    const Placement window = Filling({-Measure::GAP, HEADER_HEIGHT - 4, -Measure::GAP, -PADDING});
    const ScrollList list = AddScrollList(page, "Forms", window);
    // Gives back what the window takes beyond the page: `-GAP` and `GAP` cancel out at the sides,
    // and `HEADER_HEIGHT - 4` plus 4 starts the forms exactly 112 below the top.
    list.content->Get<ColumnLayout>()->padding = {Measure::GAP, 4, Measure::GAP, 8};
    handler->myScroll = list.view;

    const FormFields fields{blocker, Ground::Page};
    auto profile = handler->accountDetail =
        fields.AddForm(list.content, "ProfileForm", {.anchors = Anchors::Across}, false);
    // The address is shown for information and can't be edited here.
    profile->emailAddress->interactable = false;
    profile->object->Add<OpacityGroup>();
    for (Ref<InputField> field : {profile->password, profile->re_password}) KeepHintAsCaption(field);
    // The two forms use the spare place differently: the profile for the education, the guest's
    // form for the e-mail choice.
    profile->educaSelector = fields.AddEducation(profile->object->Find(FormFields::SPARE));

    auto guest = handler->guestObj =
        fields.AddForm(list.content, "GuestForm", {.anchors = Anchors::Across, .active = false});
    guest->emailMe = fields.AddEmailMe(guest->object->Find(FormFields::SPARE));
    // Collected after both forms are complete, since a selector added later would be missing when
    // `WhenHidden` deselects them.
    handler->dropdownObj = list.content->All<Selector>();

    // Has the same window as the list and is added after it, so it lies on top, and a touch there
    // expands the sheet instead of reaching a field.
    handler->expandArea = page->AddChild("ExpandArea", window);
    handler->expandArea->Add<AccountButtonTrigger>()->accountHandler = handler;
}

void WatchForChanges(Ref<AccountForm> form, Ref<ProfileUpdate> update) {
    using enum ProfileUpdate::Info;
    // The extra argument is handed to the method with each event, so one method can tell which
    // value to compare.
    form->userName->changed += {update, &ProfileUpdate::CompareUpdatedPlayerInfo, Username};
    for (auto [selector, info] : {std::pair{form->genderSelector, Gender},
                                  {form->monthSelector, Month},
                                  {form->yearSelector, Year},
                                  {form->countrySelector, Country},
                                  {form->educaSelector, Education}}) {
        selector->OnSelect += {update, &ProfileUpdate::CompareUpdatedPlayerInfo, info};
    }
    for (Ref<InputField> field : {form->password, form->re_password}) {
        field->selected += {update, &ProfileUpdate::BeginPassword};
        // Typing a password turns the save button on without a comparison, unlike the values
        // above. The events for selecting and deselecting bracket the input.
        field->changed += {update, &ProfileUpdate::MakeUpdateButtonInteractable, true};
        field->deselected += {update, &ProfileUpdate::EndPassword};
    }
}

}  // namespace

Ref<AccountHandler> AddAccountPage(Ref<Object> panel, const AppScreen& screen, Ref<OpacityGroup> settingButtons) {
    const Panel sheet =
        AddPanel(panel, "AccountSheet", {.at = {0, 24}, .size = {1312, COLLAPSED_HEIGHT}, .anchors = Anchors::Bottom},
                 {.deck = DECK_HEIGHT, .padding = PADDING});
    auto handler = panel->Add<AccountHandler>();
    handler->settingGrp = settingButtons;
    handler->scrollRect = sheet.object;
    handler->stem = AddSettingsStem(sheet.object);
    // Has to match the height the sheet was built with above, as the folding starts from it.
    // Upright and wide screens share the expanded height.
    handler->orginScrollSize = COLLAPSED_HEIGHT;
    handler->scrollUpLandscapeSize = handler->scrollUpPortraitSize = EXPANDED_HEIGHT;

    AddHeader(sheet.page, handler, AddNoticeBoard(screen.overlay));
    AddForms(sheet.page, handler, AddSelectorBlocker(screen.overlay));
    auto logOut = AddButton(sheet.deck, "LogoutButton", "Logout_Confirm", {.anchors = Anchors::Left},
                            {.colors = ButtonColors::Deck, .icon = "logout", .sound = ButtonLook::SILENT});
    auto save = AddButton(sheet.deck, "UpdateButton", "Common_Save", {.anchors = Anchors::Right}, {.icon = "check"});
    // Sits in the same place as the save button and starts hidden; `Fill` shows one of the two.
    auto join = AddButton(sheet.deck, "RegisterButton", "Login_Create", {.anchors = Anchors::Right, .active = false});
    handler->parentsEmailText =
        FormFields{}.AddParentEmail(sheet.deck->AddChild("Note", {.at = {48, 0}, .size = {496, FIELD_SIZE.y}}));
    // `Fill` switches the label's parent rather than the label, so that the caption disappears
    // together with an empty address.
    handler->parentsEmailObJ = handler->parentsEmailText->object->Parent();
    handler->updateButton = save->object;
    handler->registerButton = join->object;

    auto update = handler->update = screen.content->AddChild("ProfileUpdate")->Add<ProfileUpdate>();
    update->page = handler;
    update->b_Update = save;
    // Connects to each selector directly, including the one for education, so `AddForms` must have
    // run.
    WatchForChanges(handler->accountDetail, update);
    auto check = AddLogoutCheck(screen);
    logOut->clicked += {check, &LogoutCheck::checkMissingUpload};
    AddWaitingDots(logOut, [check] { return check->IsChecking(); });
    update->policyPopUpScript = AddPolicyPopUp(screen.overlay, handler->parentsEmailText);
    // A registration held up by the child rule goes on from here once a parent has consented.
    update->policyPopUpScript->consented += {update, &ProfileUpdate::ConfirmRegistration};
    save->clicked += {update, &ProfileUpdate::UpdateProfile};
    // One tap calls the same `OnClick` as the expand area and also sends the registration.
    join->clicked += {handler, &AccountHandler::OnClick};
    join->clicked += {update, &ProfileUpdate::RegisterUser};
    // Both buttons ask for the same state, which does no harm as only one of them is shown at a
    // time.
    for (const Ref<Button>& sender : {save, join}) AddWaitingDots(sender, [update] { return update->IsSending(); });
    auto popUps = screen.popUps.As<MainPopUpHandler>();
    // The pop-ups only report that the user has confirmed; `ProfileUpdate` does what follows, by
    // one method for a changed profile and another for a new registration.
    popUps->accountConfirmed += {update, &ProfileUpdate::ProfileChanged};
    popUps->registrationConfirmed += {update, &ProfileUpdate::RegisterProfile};
    return handler;
}
