#pragma once

#include <gmock/gmock.h>

#include <string>

#include "engine/storage/json.h"
#include "server/profile.h"
#include "tests/support/session_fixture.h"

class Selector;

/// The app's own account screens, worked by finger, on a day in June 2026. The server knows one user, Ann.
class FormsFixture : public SessionFixture {
protected:
    static constexpr const char* ANN = "ann@example.org";
    static constexpr const char* PASSWORD = "correct horse";

    FormsFixture();

    void OpenLogIn();
    /// As somebody who says that they are 13 or older.
    void OpenSignUp();
    void LogIn(const std::string& email = ANN, const std::string& password = PASSWORD);
    /// From the main menu.
    void OpenAccountPage();

    /// Taps, and waits for what that brings up.
    void Push(const std::string& name);
    /// Types over what the field holds.
    void Fill(const std::string& field, const std::string& text);
    void FillAccount(const std::string& name, const std::string& email, const std::string& password,
                     const std::string& repeat);
    Ref<Selector> SelectorOf(const std::string& name);
    /// Opens a selector, scrolls to the entry with that label and taps it.
    void Choose(const std::string& selector, const std::string& label);
    /// Answers as the parent "mum@example.org" of somebody under 13.
    void GiveConsent();
    /// Waits for the pop-up with that key's text and closes it.
    void ExpectMessage(const std::string& key);

    /// The bodies that were posted to exactly that path.
    std::vector<Json> Posted(const std::string& api) const;
};
