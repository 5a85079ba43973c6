#pragma once

#include <string>

#include "engine/core/component.h"
#include "server/account_details.h"

class AccountHandler;
class Button;
class LogoutCheck;
class PolicyPopUpScript;

/// Checks the account page's two forms, has the user confirm them, and sends them. Its object stays shown when the page
/// is left.
class ProfileUpdate : public Component {
public:
    enum class Info { Username, Gender, Month, Year, Country, Education };

    static inline Ref<ProfileUpdate> instance;

    Ref<AccountHandler> page;
    Ref<Button> b_Update;
    /// Asks a guest who registers for their age.
    Ref<PolicyPopUpScript> policyPopUpScript;
    Ref<LogoutCheck> logoutCheck;

    /// Whether the update button is on: the page holds what has not been saved.
    bool HasChanges() const;
    /// Asks whether to save the page as it is now, or says what is wrong with it.
    void UpdateProfile();
    /// The same for whoever leaves the page with changes. What is wrong stays there, but for an unfinished password.
    void LeavePage();
    /// After the confirmation.
    Routine ProfileChanged();
    /// After a refusal. Whoever has left the page finds the stored profile there again.
    void Decline();
    /// What the log-out button does: it asks about unsaved changes first.
    Routine LogOut();
    /// Switches the update button on if that field differs from the stored profile.
    void CompareUpdatedPlayerInfo(Info infoToUpdate);
    void MakeUpdateButtonInteractable(bool isInteractable);

    /// Whether what the user has confirmed is still on its way.
    bool IsSending() const { return sending.IsRunning(); }

    /// Both password fields hold the placeholder of an unchanged password until one is touched, and again once both
    /// have been left empty.
    void BeginPassword();
    void EndPassword();

    void RegisterUser();
    /// Once the age is known, and a child has a parent's consent.
    void ConfirmRegistration();
    /// After the confirmation.
    Routine RegisterProfile();

    void WhenStarted() override { instance = this; }

private:
    bool Differs(Info info) const;

    /// What the user is asked about. The form forgets a part of it when the page is left.
    AccountDetails entered;
    Run sending;
};
