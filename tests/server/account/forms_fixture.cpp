/*
 * Takes the steps that the account tests share: it fills the server with Ann's account, opens the
 * screens, types into fields, picks from lists and closes messages. The helpers build on one
 * another, and their pauses let a screen settle before the next tap.
 */
#include "tests/server/account/forms_fixture.h"

#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/text/date_time.h"
#include "server/account/selector/selector.h"
#include "shell/localization/localized.h"

FormsFixture::FormsFixture() {
    const Json ann = Json::Object({{"emailAddress", ANN},
                                   {"name", "Ann"},
                                   {"password", PASSWORD},
                                   {"dob", "061998"},
                                   {"isMale", false},
                                   {"country", "HU"},
                                   {"education", "7"}});
    // The account is made directly at the server, before the app starts, so Posted does not count
    // this request.
    server.Answer({.method = "POST", .path = Profile::API_REGISTRATION, .body = ann.ToText()});
}

void FormsFixture::OpenLogIn() {
    Start("login");
    // A fixed present day keeps the ages worked out from birth dates the same whenever the tests
    // run.
    Clock::SetWallTime(DateTime(2026, 6, 15, 12).UnixMilliseconds());
    UntilShown("LoginButton");
    Wait(0.5f);
}

void FormsFixture::OpenSignUp() {
    OpenLogIn();
    Push("SignUpButton");
    Push("YesButton");
}

void FormsFixture::LogIn(const std::string& email, const std::string& password) {
    Fill("EmailField", email);
    Fill("PasswordField", password);
    Tap("LoginButton");
    UntilScene("main");
}

void FormsFixture::OpenAccountPage() {
    Wait(2);
    Tap("UserButton");
    Wait(1);
}

void FormsFixture::Push(const std::string& name) {
    Tap(name);
    Wait(0.4f);
}

void FormsFixture::Fill(const std::string& field, const std::string& text) {
    Tap(field);
    // The tap has selected the field, so this empties the right one. Type alone would add to the
    // old text.
    InputField::Selected()->SetText("");
    if (!text.empty()) Type(text);
}

void FormsFixture::FillAccount(const std::string& name, const std::string& email, const std::string& password,
                               const std::string& repeat) {
    Fill("NameField", name);
    Fill("EmailField", email);
    Fill("PasswordField", password);
    Fill("RepeatField", repeat);
}

Ref<Selector> FormsFixture::SelectorOf(const std::string& name) { return Shown(name + "Selector")->Get<Selector>(); }

void FormsFixture::Choose(const std::string& name, const std::string& label) {
    Push(name + "Selector/Field");
    const Ref<Selector> selector = SelectorOf(name);
    const int id = selector->GetItemId(label);
    // The item has to be in view to be tapped. Position 1 is the top and 0 the bottom, so id 3 of
    // 12 items gives 1 - 3/11, about 0.73. The list needs at least two items, or this divides by
    // zero.
    selector->dropdown->SetScrollPosition(
        {0, 1 - static_cast<float>(id) / static_cast<float>(selector->NumberOfItems() - 1)});
    RunFrames();
    Push("Item" + std::to_string(id));
}

void FormsFixture::GiveConsent() {
    const auto canGoOn = [&] { return Shown("NextButton")->Get<Button>()->interactable; };
    Fill("ParentEmailField", "mum@example");
    EXPECT_FALSE(canGoOn());
    // Without a new tap, this continues "mum@example" into a complete address.
    Type(".org");
    Push("NextButton");
    EXPECT_FALSE(canGoOn());
    Tap("ParentBox");
    Push("NextButton");
    Tap("AccountBox");
    EXPECT_FALSE(canGoOn());
    Tap("DataBox");
    Push("NextButton");
}

// Also closes the message, so that it does not cover what the test taps next.
void FormsFixture::ExpectMessage(const std::string& key) {
    UntilText(Localized(key), 20);
    Wait(0.3f);
    Push("OkButton");
}

std::vector<Json> FormsFixture::Posted(const std::string& api) const {
    std::vector<Json> bodies;
    for (const ServerRequest& request : server.Received(api)) {
        // Keeps only requests for exactly this path, in the order received.
        if (request.path == api) bodies.push_back(request.JsonBody());
    }
    return bodies;
}
