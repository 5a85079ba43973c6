#pragma once

#include <vector>

#include "server/account/fields/account_form.h"
#include "server/account/sign_up/policy_pop_up_script.h"

/// Empties the sign-up forms and withdraws the parent's consent whenever its object is hidden.
class ResetSignUp : public Component {
public:
    std::vector<Ref<AccountForm>> resetObj;
    Ref<PolicyPopUpScript> policyPopUpScript;

    void WhenHidden() override {
        for (const Ref<AccountForm>& form : resetObj) form->Clear();
        policyPopUpScript->Cancel();
    }
};
