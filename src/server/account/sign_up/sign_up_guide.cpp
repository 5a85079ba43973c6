/*
 * Leads a new user through the sign-up as one long routine: greeting, name, pages of entries,
 * request and closing card. Buttons do not call the routine but raise flags in `b_clicks`, which
 * it waits for and lowers again as it reads them. On the pages it looks at the slider, the marked
 * field and the policy pop-up in every frame, so that the mascot's words fit what the user sees.
 * StartSignUpGuide sets everything back before each run, and Leave takes the name back to the
 * short form.
 */
#include "server/account/sign_up/sign_up_guide.h"

#include <utility>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/strings.h"
#include "server/account/fields/account_form.h"
#include "server/account/selector/selector.h"
#include "server/account/sign_up/policy_pop_up_script.h"
#include "server/profile.h"
#include "shell/kit/field_look.h"
#include "shell/localization/localized.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/speech_bubble.h"
#include "shell/popups/mail_texts.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/widgets/paging/swipe_detector.h"

namespace {

constexpr int GREETING_PLACE = 0;
constexpr int BESIDE_THE_FORM = 1;
constexpr float ARRIVAL_SCALE = 0.3f;
constexpr int LONGEST_SPOKEN_NAME = 32;

/// Short enough for the bubble, and without what would be mark-up in it.
std::string Spoken(std::string name) {
    // Taken out before the cut, so that the 32 characters are all ones that get spoken.
    std::erase_if(name, [](char c) { return c == '{' || c == '}' || c == '<'; });
    return Strings::Slice(name, 0, LONGEST_SPOKEN_NAME);
}

}  // namespace

// Needs theMascot to be set. Each start puts the mascot back here, so that it flies in anew.
void SignUpGuide::WhenCreated() { OrigMascotPos = theMascot->object->LocalPosition(); }

void SignUpGuide::StartSignUpGuide() {
    // A run that was left half-way would otherwise go on beside the new one and take its flags.
    StopAllRoutines();
    Profile::instance->ResetSignUp();
    Clock::SetTimeScale(1);
    b_clicks.fill(false);
    form->userName->SetText(shortForm->userName->text);
    LoginMenu->Hide();
    object->Show();
    for (Ref<Object> part : {UIEnterName->object, UIVerification->object, SpeechBubble2->object}) part->Hide();
    ShowPages(false);
    theMascot->object->SetLocalPosition(OrigMascotPos);
    StartRoutine(signUpGuide());
}

void SignUpGuide::Leave() {
    shortForm->userName->SetText(form->userName->text);
    object->Hide();
    LoginMenu->Show();
}

Routine SignUpGuide::signUpGuide() {
    Run step = StartRoutine(Greet());
    co_await step;
    step = StartRoutine(AskName());
    co_await step;

    Slider->Reset();
    Mark({});
    // LeadThroughPages speaks only when the page changes or a fault is mended, so the first page
    // is introduced here.
    IntroducePage(0);
    ShowPages(true);
    StartRoutine(FadeInObject(UIStillObjects, 1));
    // Whether this pop-up is open once the request has ended tells success from failure. After a
    // failure the loop leads through the same pages again, with the entries kept.
    const Ref<Object> accepted = MainPopUpHandler::Current()->pop_verification;
    do {
        step = StartRoutine(LeadThroughPages());
        co_await step;
        AccountDetails details = form->Details();
        details.job = jobSelector->Value();
        details.city = UICity->Value();
        details.parentEmail = policyPopUpScript->Consent();
        Profile::instance->SignUp(details);
        // The pages stay in sight, but nothing on them can change meanwhile.
        UIStillObjects->interactable = false;
        co_await Until([] { return !Profile::instance->IsSigningUp(); });
        UIStillObjects->interactable = true;
    } while (!accepted->IsActive());

    // A fade still under way would raise the alpha again that ShowPages sets to 0.
    StopRoutines<&SignUpGuide::FadeInObject>();
    ShowPages(false);
    // The mascot tells the news in its place.
    accepted->Hide();
    Say(MailText("Login_VerifyEmail"));
    StartRoutine(FadeInObject(UIVerification, 1));
}

Routine SignUpGuide::Greet() {
    theMascot->ChangeSpeech(SpeechBubble->object, SpeechBubble->text);
    // Not awaited: it grows the mascot during the flight, which takes the same second.
    StartRoutine(theMascot->MoveScale(Vec3(ARRIVAL_SCALE), Vec3(1), 1));
    Run flight = Fly(GREETING_PLACE, 1);
    co_await flight;
    Say("Login_Welcome");
    co_await Seconds(2);
    Say("Login_Welcome2");
    co_await Seconds(3);
    theMascot->ChangeSpeech(SpeechBubble2->object, SpeechBubble2->text);
    flight = Fly(BESIDE_THE_FORM, 1);
    co_await flight;
}

Routine SignUpGuide::AskName() {
    Run fade = StartRoutine(FadeInObject(UIEnterName, 1));
    co_await fade;
    Say("Login_Welcome3");
    co_await Seconds(3);
    while (true) {
        // Reading the flag lowers it, so one press counts once. After an empty name the loop waits
        // for a new press.
        co_await Until([&] { return std::exchange(b_clicks[NAME_CONFIRMED], false); });
        if (!username.empty()) break;
        Say("Login_EnterName");
    }
    // Lower case first, so that "aNNA maria" becomes "Anna Maria".
    username = Strings::TitleCase(Strings::Lower(username));
    UIEnterName->interactable = false;
    theMascot->Say(Localized("Login_HelloName", Spoken(username)));
    co_await Seconds(2);
    UIEnterName->object->Hide();
}

Routine SignUpGuide::LeadThroughPages() {
    // CheckInputs raises the flag that ends this loop. The page starts as the slider's current
    // one, so a new round after a failed request does not introduce it again.
    for (int page = Slider->goalTracker; !std::exchange(b_clicks[ENTRIES_PASSED], false);) {
        if (std::exchange(b_clicks[HIDE_BUBBLE], false)) theMascot->ResetMascotSpeech();
        // The list of cities may come empty after one was asked for.
        if (marked == UICity->field->Get<FieldLook>() && !LacksCity()) marked->SetWrong(false);
        // The mark is still held but its field no longer shows a fault, so the mascot goes back
        // from the complaint to the page's own words.
        const bool mended = marked && !marked->wrong;
        if (mended) Mark({});
        // The exchange yields the old page and stores the new one. Going from 0 to 1 it compares 0
        // with 1 and then introduces page 1.
        if (std::exchange(page, Slider->goalTracker) != Slider->goalTracker || mended) IntroducePage(page);
        // Swiping is off while the policy pop-up is open, and comes back by itself in the frame
        // after it closes.
        ChangeSlideDetector(!policyPopUpScript->object->IsShown());
        co_await NextFrame();
    }
    ChangeSlideDetector(false);
}

void SignUpGuide::IntroducePage(int page) {
    const bool last = page + 1 == std::ssize(Slider->theObjects);
    previousButton->interactable = page > 0;
    nextButton->SetActive(!last);
    // Otherwise its second sentence, due after four seconds, would cut into the words for another
    // page.
    StopRoutines<&SignUpGuide::MascotTalk1>();
    if (page == 0) {
        StartRoutine(MascotTalk1());
    } else if (last) {
        StartRoutine(CheckEmail());
    } else {
        Say("Login_EnterLife");
    }
}

Routine SignUpGuide::MascotTalk1() {
    Say("Login_EnterAge");
    co_await Seconds(4);
    Say("Login_Swipe");
}

Routine SignUpGuide::CheckEmail() {
    Say("Login_EnterEmail");
    co_await Seconds(0.5f);
}

void SignUpGuide::GetUsername() { username = Strings::Trim(form->userName->text); }

void SignUpGuide::ConfirmName() {
    // Read before the flag is raised, because AskName looks at `username` as soon as it sees the
    // flag.
    GetUsername();
    if (!b_clicks[NAME_CONFIRMED]) SetBool(NAME_CONFIRMED);
}

void SignUpGuide::CheckInputs() {
    if (const Fault fault = FirstFault(); fault.field) return PointOut(fault.key, fault.field);
    // If consent is still needed, this opens the pop-up and the flag stays down. Once consent is
    // given, DemandConsent gives false and the next call passes.
    b_clicks[ENTRIES_PASSED] = !policyPopUpScript->DemandConsent(form->BirthDate());
}

void SignUpGuide::ChooseCity() {
    // Without a country the list stays closed, and the country's field is marked instead.
    if (form->countrySelector->codeId.empty()) return PointOut("Login_MissingCountry", form->countrySelector->field);
    UICity->Selected();
}

void SignUpGuide::PointOut(const std::string& key, Ref<Component> field) {
    StopRoutines<&SignUpGuide::MascotTalk1>();
    Say(key);
    Mark(field->Get<FieldLook>());
}

void SignUpGuide::Mark(Ref<FieldLook> field) {
    // The old mark goes before the new one is set, so the guide marks one field at a time. An
    // empty reference just removes the mark.
    if (marked) marked->SetWrong(false);
    marked = field;
    if (marked) marked->SetWrong(true);
}

void SignUpGuide::ChangeSlideDetector(bool value) { Slider->SetEnabled(value); }

void SignUpGuide::UpdateLayout() {
    // The place beside the form hangs on the screen's width, so the mascot flies after it from
    // wherever it is. Before the second bubble is in use there is nothing to follow.
    if (SpeechBubble2->object->IsShown()) Fly(BESIDE_THE_FORM, 0.5f);
}

Routine SignUpGuide::FadeInObject(Ref<OpacityGroup> tmpObj, float time) {
    tmpObj->object->Show();
    tmpObj->interactable = true;
    for (float timer = 0; timer < time;) {
        timer += Clock::FrameTime();
        // The last frame may overshoot, and the clamp ends it at full opacity: with a time of 1
        // and frames of 0.4 the alpha goes 0.4, 0.8, 1.
        tmpObj->alpha = Clamp01(timer / time);
        co_await NextFrame();
    }
}

Routine SignUpGuide::MovePosition(Ref<Object> theObject, Vec3 currentPos, Vec3 targetPos, float timeTaken) {
    for (float elapsed = 0; elapsed < timeTaken;) {
        elapsed += Clock::FrameTime();
        theObject->SetLocalPosition(Lerp(currentPos, targetPos, SmoothStep(elapsed / timeTaken)));
        co_await NextFrame();
    }
}

Run SignUpGuide::Fly(int place, float seconds) {
    const Ref<Object> mascot = theMascot->object;
    // The start is read once, now, so a flight begins where the mascot is. The run is handed back
    // for callers that wait for the landing.
    return StartRoutine(MovePosition(mascot, mascot->LocalPosition(), FlyTo[place]->LocalPosition(), seconds));
}

void SignUpGuide::Say(const std::string& key) { theMascot->Say(Localized(key)); }

void SignUpGuide::ShowPages(bool shown) {
    // Transparent in both cases: when the pages are shown, FadeInObject brings them up from here.
    // Hidden pages stay active objects, so they must also stop blocking input.
    UIStillObjects->alpha = 0;
    UIStillObjects->interactable = UIStillObjects->blocksInput = shown;
    ChangeSlideDetector(shown);
}
