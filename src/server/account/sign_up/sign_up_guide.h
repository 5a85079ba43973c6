#pragma once

#include <array>
#include <string>

#include "engine/core/component.h"

class AccountForm;
class Button;
class FieldLook;
class Mascot;
class OpacityGroup;
class PolicyPopUpScript;
class Selector;
class SpeechBubble;
class SwipeDetector;

/// The sign-up step by step: the mascot asks for a name, leads through the pages and says what is missing.
class SignUpGuide : public Component {
public:
    /// The places in `b_clicks`.
    enum Flag { NAME_CONFIRMED = 0, ENTRIES_PASSED = 1, HIDE_BUBBLE = 4 };

    Ref<Mascot> theMascot;
    /// Beside the mascot where it greets, and above it where it guides.
    Ref<::SpeechBubble> SpeechBubble;
    Ref<::SpeechBubble> SpeechBubble2;
    /// The marks of these two places.
    std::array<Ref<Object>, 2> FlyTo;

    Ref<AccountForm> form;
    Ref<Selector> jobSelector;
    Ref<Selector> UICity;
    Ref<PolicyPopUpScript> policyPopUpScript;

    Ref<OpacityGroup> UIEnterName;
    /// The card around the sliding pages. It is only made unseen, so that its selectors keep their choices.
    Ref<OpacityGroup> UIStillObjects;
    Ref<OpacityGroup> UIVerification;
    Ref<SwipeDetector> Slider;
    Ref<Button> previousButton;
    Ref<Object> nextButton;
    /// The form in whose place the guide stands while it is shown. The two share the name.
    Ref<Object> LoginMenu;
    Ref<AccountForm> shortForm;

    std::string username;
    std::array<bool, HIDE_BUBBLE + 1> b_clicks{};

    /// Shows the guide and begins at the greeting.
    void StartSignUpGuide();
    /// Back to `LoginMenu`.
    void Leave();

    /// Flips a flag.
    void SetBool(int value) { b_clicks.at(value) = !b_clicks.at(value); }
    void GetUsername();
    void ConfirmName();
    /// Lets the sign-up go ahead, or has the mascot say the first thing that stands in its way.
    void CheckInputs();
    /// Opens the list of cities, once a country tells which.
    void ChooseCity();
    void ChangeSlideDetector(bool value);
    /// Brings the mascot back to its place beside the form.
    void UpdateLayout();

    Routine CheckEmail();
    Routine FadeInObject(Ref<OpacityGroup> tmpObj, float time);
    Routine MovePosition(Ref<Object> theObject, Vec3 currentPos, Vec3 targetPos, float timeTaken);

    /// Whether the text is a dot-atom e-mail address.
    static bool IsValid(const std::string& emailaddress);
    /// The looser test that the guide applies.
    static bool LooksLikeEmail(const std::string& text);

    void WhenCreated() override;

private:
    /// What stands in the way of the sign-up, and where.
    struct Fault {
        std::string key;
        /// None if all is well.
        Ref<Component> field;
    };

    Routine signUpGuide();
    Routine Greet();
    Routine AskName();
    Routine LeadThroughPages();
    void IntroducePage(int page);
    Routine MascotTalk1();
    Run Fly(int place, float seconds);
    void Say(const std::string& key);
    void ShowPages(bool shown);
    Fault FirstFault() const;
    bool LacksCity() const;
    /// Has the mascot say it, and marks the field.
    void PointOut(const std::string& key, Ref<Component> field);
    void Mark(Ref<FieldLook> field);

    Vec3 OrigMascotPos;
    Ref<FieldLook> marked;
};
