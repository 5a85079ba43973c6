/*
 * Logs in a user by address and password, or a guest by the device's identifier. Both ways ping
 * the server, send the log-in and look for a token in the reply. With one, `OpenSession` stores
 * the account and goes on to the online start; a refusal by the server goes to `FailLogIn`, and
 * anything else to `BlameConnection`. Refusals of both kinds add to `failCount`, which blocks
 * log-ins by address once it reaches the limit, until `LoginTimerCheck` resets it.
 */
#include "engine/controls/input_field.h"
#include "engine/core/log.h"
#include "engine/platform/platform.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "records/user_folder.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/spaced_body.h"
#include "shell/localization/localized.h"
#include "shell/popups/mail_texts.h"

namespace {

// The sixth failure is still answered by the server, and the seventh attempt is turned away before
// anything is sent.
constexpr int ALLOWED_FAILURES = 6;
constexpr float LOCK_SECONDS = 60;
constexpr const char* UNKNOWN_ADDRESS = "REG004";
/// The account belongs to the Indian edition, which a guest's never does.
constexpr const char* WRONG_EDITION = "REG006";

const std::map<std::string, std::string> LOG_IN_REFUSALS = {
    {"REG002", "PopUp_AlrExist"},
    {WRONG_EDITION, "Popup_UseSpecialVersionIndia"},
};

/// Empty unless the log-in was accepted.
std::string TokenOf(const Request& reply) {
    if (reply.Failed() || !Strings::Contains(reply.Text(), "username")) return "";
    const std::string token = ReplyJson(reply)[Profile::ACCESS_TOKEN].AsString();
    // It goes into a header of every request.
    return token.find_first_of("\r\n") == std::string::npos ? token : "";
}

}  // namespace

void Profile::LogIn() {
    // A new attempt replaces one that is still waiting, whereas `Guest` ignores a tap while its
    // log-in runs.
    logIn.Stop();
    logIn = StartRoutine(TryLogin());
}

Routine Profile::TryLogin() {
    if (!loginTimer.IsRunning()) loginTimer = StartRoutine(LoginTimerCheck());
    if (failCount >= ALLOWED_FAILURES) {
        ShowMessage("PopUp_LoginTimeout");
        co_return;
    }
    Run ping = Ping();
    co_await ping;
    if (const std::string obstacle = LogInObstacle(); !obstacle.empty()) {
        ShowMessage(obstacle);
        co_return;
    }
    const std::string email = Strings::Lower(L_Email->text);
    // The field then shows the address just as it is sent and stored.
    L_Email->SetText(email);
    if (!UserFolder::Allows(email)) {
        // The address also names the user's folder. One that can't do so counts as a failed
        // log-in, without the server being asked.
        FailLogIn(Json());
        co_return;
    }

    Request::Fields form = {{"emailAddress", email}, {"password", L_Pwd->text}};
    if (b_IndianVersion) form.emplace_back("specialVersion", "vennora-india");
    Request reply = http->POST(url, API_LOGIN, form, false);
    co_await reply;
    const std::string token = TokenOf(reply);
    // Only the server's own verdict may count as a failure; a lost connection must not bring the
    // user nearer to the lock.
    if (token.empty()) co_return IsVerdict(reply) ? FailLogIn(ReplyJson(reply)) : BlameConnection();
    loginTimer.Stop();
    ClearIfOutdated(email);
    OpenSession(email, token);
}

/// The key of the message that says why no log-in can be sent, if there is a reason.
std::string Profile::LogInObstacle() const {
    // The field may still hold its prompt, which counts as no address.
    if (L_Email->text.empty() || L_Email->text == Localized("Main_Youremail")) return "PopUpNoEmail";
    if (L_Pwd->text.empty()) return "PopUpNoPassword";
    if (!Strings::Contains(L_Email->text, "@")) return "PopUp_Invalid";
    // Relies on the ping that `TryLogin` has awaited just before.
    return ServerWasReached() ? "" : "PopUp_CheckInternet";
}

Routine Profile::LoginTimerCheck() {
    while (true) {
        ResetFailCount();
        co_await Until([&] { return failCount > 0; });
        // The time runs from the first failure, not the last. With failures at 0 and 50 seconds,
        // both are forgotten at 60, so a lock lasts only for what is left of the minute.
        co_await Seconds(LOCK_SECONDS);
    }
}

void Profile::Guest() {
    if (!guestLogin.IsRunning()) guestLogin = StartRoutine(GuestLogin());
}

Routine Profile::GuestLogin() {
    Run step = Ping();
    co_await step;
    SpacedBody body;
    body.Add("udi", Platform::DeviceIdentifier()).Add("password", Settings::Get("guest_password"));
    Request registration = SendRegistration(API_GUEST, body);
    co_await registration;
    // A device's second registration is refused, and its log-in accepted all the same.
    if (!registration.Failed() && ReadIdentity(ReplyJson(registration).Set("name", "Guest"))) ShowLoadingText();
    step = StartRoutine(TryLoginWithGuest());
    co_await step;
}

Routine Profile::TryLoginWithGuest() {
    Run ping = Ping();
    co_await ping;
    if (!ServerWasReached()) co_return BlameConnection();
    // Built from the device's identifier, so a guest comes back to the same account as long as
    // that stays the same.
    const std::string email = Platform::DeviceIdentifier() + Settings::Get("guest_email_suffix");
    const Request::Fields form = {{"emailAddress", email}, {"password", Settings::Get("guest_password")}};
    Request reply = http->POST(url, API_LOGIN, form, true);
    co_await reply;
    if (const std::string token = TokenOf(reply); !token.empty()) {
        OpenSession(email, token);
    } else if (IsVerdict(reply)) {
        const Json refusal = ReplyJson(reply);
        // The message for this code would send a guest to the Indian edition, so an empty refusal
        // brings up the general one instead.
        FailLogIn(refusal["code"] == WRONG_EDITION ? Json() : refusal);
    } else {
        BlameConnection();
    }
}

void Profile::OpenSession(const std::string& email, const std::string& token) {
    // One log-in at a time: the panel takes no further tap, and an attempt of the other kind ends here.
    ShowLoadingText();
    logIn.Stop();
    guestLogin.Stop();
    // `GuestLogin` starts this as a routine of its own, which may go on although `guestLogin` is
    // stopped.
    StopRoutines<&Profile::TryLoginWithGuest>();
    Store(d_token, token);
    Store(d_username, email);
    Store(d_email, email);
    TakeIntoUse(email);
    loading = false;
    StartRoutine(TakeOnlineRoad());
}

void Profile::FailLogIn(const Json& refusal) {
    // The count is raised inside this call, so removing the log line would also remove the lock
    // after repeated failures.
    Log::Info("Login attempt failed {}", ++failCount);
    const std::string code = refusal["code"].AsString();
    if (!code.empty()) Log::Error("{}:{}", code, refusal["message"].AsString());
    ShowLogInPanel();
    if (code == UNKNOWN_ADDRESS) return ShowMessage(MailText("PopUp_DontExist"));
    // Codes without a message of their own, and refusals without a code, get the general one.
    ShowMessage(LOG_IN_REFUSALS.contains(code) ? LOG_IN_REFUSALS.at(code) : "PopUp_Login");
}

void Profile::BlameConnection() {
    ShowLogInPanel();
    ShowMessage("PopUp_CheckInternet");
}
