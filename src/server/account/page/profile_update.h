#pragma once

#include <string>

#include "engine/core/component.h"

class AccountHandler;
class Button;
class PolicyPopUpScript;

/// Checks the account page's two forms, has the user confirm them, and sends them. Its object stays shown when the page
/// is left.
class ProfileUpdate : public Component {
public:
    enum class Info { Username, Gender, Month, Year, Country, Education };

    static inline Ref<ProfileUpdate> instance;

    Ref<AccountHandler> page;
    Ref<Button> b_Update;
    /// Asks a child who registers for a parent's consent.
    Ref<PolicyPopUpScript> policyPopUpScript;

    /// Asks whether to save the profile as it is now, or says what is wrong with it.
    void UpdateProfile();
    /// After the confirmation.
    Routine ProfileChanged();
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
    /// Asks for the last word. A child first needs a parent's consent.
    void ConfirmRegistration();
    /// After the confirmation.
    Routine RegisterProfile();

    void WhenStarted() override { instance = this; }

private:
    bool Differs(Info info) const;

    Run sending;
};
