#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/component.h"

class Button;
class InputField;
class Label;
class Selector;
class Toggle;

/// The child policy's pop-up, through which a user under 13 gives a parent's address and the parent their consent.
class PolicyPopUpScript : public Component {
public:
    /// The places in `popUps`.
    enum Panel { PARENT_EMAIL, VEIL, AGE_QUESTION, CONFIRM_EMAIL, CONSENT };

    std::vector<Ref<Object>> popUps;
    /// Says that the user is under 13.
    Ref<Button> policyNoButton;
    Ref<InputField> parentEmailInputField;
    Ref<Button> EnterParentsEmailNextButton;
    Ref<Label> confirmEmailAddress;
    Ref<Toggle> CheckBoxScript;
    Ref<Button> secondButtonNext;
    std::vector<Ref<Toggle>> ArrayOfCheckBox;
    Ref<Button> thirdButtonNext;
    /// The parent's address on the sign-up form, and its row.
    Ref<Label> parentEmailText;
    Ref<Object> parentEmailOBJ;
    /// The sign-up forms' birth years, which open at a child's age once the parent has consented.
    std::vector<Ref<Selector>> birthYears;

    /// The parent's consent was asked for and has not been given.
    Event<> refused;
    /// The last panel is done, and the consent given.
    Event<> consented;

    std::string ParentsEmail;
    bool isDone = false;

    /// Whether somebody born in the month "MMyyyy" is under 13.
    static bool IsChild(const std::string& dob);
    /// Opens the pop-up and gives true if the child rule is in force, holds for that date and has not been met.
    bool DemandConsent(const std::string& dob);
    /// The parent's address, once they have consented.
    std::optional<std::string> Consent() const { return isDone ? std::optional(ParentsEmail) : std::nullopt; }

    void ShowPanel(Panel panel);

    // Each switches a panel's button on or off.
    void CheckifEmail();
    void CheckConfirmation();
    void CheckButtonToggleMultipleCHKBX();

    /// Takes over the typed address if it is well-formed, and shows the one that holds.
    void CheckEmail(Ref<Label> parentsEmailTextConfirm);
    void FinishPopUp();
    /// Closes the pop-up and forgets all that it was told.
    void Cancel();
    void Refuse();

private:
    bool HasWellFormedEmail() const;
    void ResetControls();
};
