/*
 * Registers users, resets passwords and brings profile changes to the server, then turns the
 * replies into pop-ups and stored details. TrySignUp registers an account and may keep the guide's
 * answers, which SendGuideAnswers later hands to ProfileChanged. TryRegister registers the current
 * guest and moves the local data to the new address. ProfileChanged reads the server's profile,
 * merges it through FollowServer, posts the result and stores it if accepted. The flag b_hide, set
 * just before ProfileChanged is started, keeps that one run from showing a message.
 */
#include <algorithm>
#include <utility>

#include "engine/controls/input_field.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "gameframework/progress/main_game.h"
#include "records/user_folder.h"
#include "server/form_lists.h"
#include "server/http.h"
#include "server/profile.h"
#include "server/replies.h"
#include "server/spaced_body.h"
#include "shell/localization/text_handler.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

const std::map<std::string, std::string> REFUSAL_MESSAGES = {
    {"REG001", "PopUp_ForgetPassword"},
    {"REG002", "PopUp_AlrExist"},
    {"REG003", "PopUp_UserInfoError"},
};

/// Asks for the server's mails in the app's language, where it has them.
std::string LanguageQuery(bool offersTurkish = true) {
    switch (TextHandler::prefLanguage) {
        case Language::TR:
            return offersTurkish ? "?lang=tr" : "";
        // Traditional Chinese asks for "zh_CN" and simplified Chinese for "cn"; the two values are
        // not interchangeable spellings of one choice.
        case Language::ZH_TW:
            return "?lang=zh_CN";
        case Language::CN:
            return "?lang=cn";
        default:
            return "";
    }
}

// Holds what both ways of registering send. Job, education and city are not part of it; education
// and city travel later in UpdateBody.
SpacedBody RegistrationBody(const AccountDetails& details) {
    SpacedBody body;
    body.Add("emailAddress", details.email).Add("name", details.name).Add("password", details.password);
    body.AddFlag("emailMe", details.emailMe).AddFlag("acceptedEULA", true).AddUnlessEmpty("dob", details.dob);
    if (details.isMale) body.Add("isMale", Numbers::BoolText(*details.isMale));
    return body.AddUnlessEmpty("country", details.country);
}

void AddConsent(SpacedBody& body, const AccountDetails& details) {
    if (details.parentEmail) body.Add("parentEmail", *details.parentEmail).Add("isParentConsentSignedUp", "True");
}

std::string UpdateBody(const AccountDetails& details) {
    SpacedBody body;
    body.Add("name", details.name);
    // The "unchanged_password" setting is a marker that callers put in place of a password.
    // Details that carry it leave the password out of the update, as do details with an empty one.
    if (details.password != Settings::Get("unchanged_password")) body.AddUnlessEmpty("password", details.password);
    body.AddUnlessEmpty("dob", details.dob);
    if (details.isMale) body.AddVerbatim("isMale", Numbers::BoolText(*details.isMale));
    body.AddUnlessEmpty("country", details.country).AddUnlessEmpty("city", details.city);
    return body.AddUnlessEmpty("education", details.education).Text();
}

/// Replaces a label of the list by its code, and tells whether it was one.
bool ConvertToCode(std::string& text, const FormList& list) {
    auto read = [](const std::string& file) {
        return Strings::Split(Files::ReadUtf16(Files::InDataFolder(file)).value_or(""), FormLists::SEPARATOR);
    };
    const std::vector<std::string> labels = read(list.LabelFile());
    const std::vector<std::string> codes = read(list.CodeFile());
    // Counted from the end, since the education codes begin with one that has no label.
    const size_t fromEnd = std::find(labels.rbegin(), labels.rend(), text) - labels.rbegin();
    // A text that is not in the list gives fromEnd equal to labels.size(), which fails here. The
    // smaller of the two sizes also keeps the index within the codes, and two unreadable files
    // simply convert nothing.
    if (text.empty() || fromEnd >= std::min(labels.size(), codes.size())) return false;
    text = codes.rbegin()[fromEnd];
    return true;
}

/// Waited for before a message: a game may have begun meanwhile, where it would be in the way.
bool IsInMenu() { return Scenes::CurrentName() == "main"; }

}  // namespace

void Profile::SignUp(const AccountDetails& details) {
    // A new attempt replaces one that is still running, so two registrations don't wait side by
    // side.
    signUp.Stop();
    signUp = StartRoutine(TrySignUp(details));
}

Routine Profile::TrySignUp(AccountDetails details) {
    details.email = Strings::Lower(details.email);
    SpacedBody body = RegistrationBody(details);
    if (b_ForChina) body.Add("lang", "zh_CN");
    AddConsent(body, details);

    Run ping = Ping();
    co_await ping;
    if (!ServerWasReached()) {
        ShowMessage("PopUp_CheckInternet");
        co_return;
    }
    // The query leaves out Turkish for China, where the body has already named a language.
    Request reply = SendRegistration(API_REGISTRATION + LanguageQuery(!b_ForChina), body);
    co_await reply;
    ShowRegistrationOutcome(reply);
    // The guide asks for more than this request holds.
    if (!WasAccepted(reply) || details.education.empty()) co_return;
    // The real password has been registered by now. The marker takes its place, so that it is
    // neither kept in guideAnswers nor sent again with the update.
    details.password = Settings::Get("unchanged_password");
    guideAnswers = details;
}

void Profile::SendGuideAnswers() {
    // The answers wait until the profile holds the address they were given for, so they can't end
    // up in another user's account.
    if (guideAnswers.email != d_email->m_Data) return;
    b_hide = true;
    // The exchange empties guideAnswers, so the same answers are not sent a second time.
    StartRoutine(ProfileChanged(std::exchange(guideAnswers, {})));
}

Routine Profile::TryRegister(AccountDetails details) {
    details.email = Strings::Lower(details.email);
    Run ping = Ping();
    co_await ping;
    if (!ServerWasReached() || !UserFolder::Allows(details.email)) {
        ShowMessage(ServerWasReached() ? "PopUp_UserInfoError" : "PopUp_CheckInternet");
        co_return;
    }
    SpacedBody body = RegistrationBody(details);
    body.Add("udi", Platform::DeviceIdentifier());
    AddConsent(body, details);
    Request reply = SendRegistration(API_REGISTRATION + LanguageQuery(), body);
    co_await reply;
    // Only a refusal waits for the menu. After a success the steps below follow at once, and the
    // verification pop-up is requested without delay.
    if (!WasAccepted(reply)) co_await Until(IsInMenu);
    ShowRegistrationOutcome(reply);
    if (!WasAccepted(reply)) co_return;
    // The guest's address has to be read before Store overwrites it, since BringFolderFrom needs
    // to know whose folder to take over. StoreDetails comes last because it passes the new address
    // on to the game.
    const std::string guestEmail = d_email->m_Data;
    Store(d_email, details.email);
    d_parentEmail->m_Data = details.parentEmail.value_or("");
    BringFolderFrom(guestEmail);
    StoreDetails(details);
}

Request Profile::SendRegistration(const std::string& api, const SpacedBody& body) {
    return http->POST(url, api, body.Text(), {{"content-type", "application/json"}}, true);
}

void Profile::ShowRegistrationOutcome(const Request& reply) {
    if (WasAccepted(reply)) {
        MainPopUpHandler::Request(&MainPopUpHandler::DisplayVerification);
    } else if (const std::string code = ReplyJson(reply)["code"].AsString(); REFUSAL_MESSAGES.contains(code)) {
        ShowMessage(REFUSAL_MESSAGES.at(code));
    } else {
        ShowMessage(IsVerdict(reply) ? "PopUp_UserInfoError" : "PopUp_CheckInternet");
    }
}

Routine Profile::ResetPassword() {
    const Request::Fields form = {{"emailAddress", Strings::Lower(recovery_Email->text)}, {"name", ""}};
    Request reply = http->POST(url, API_RESET + LanguageQuery(), form, true);
    co_await reply;
    if (WasAccepted(reply)) {
        MainPopUpHandler::Request(&MainPopUpHandler::DisplayPasswordRecovery);
    } else if (!IsVerdict(reply)) {
        ShowMessage("PopUp_CheckInternet");
    } else {
        // Both signs are needed for "already exists": the code "REG002" and a text without "does
        // not". The code alone isn't enough to tell the two cases apart.
        const bool exists = !Strings::Contains(reply.Text(), "does not") && ReplyJson(reply)["code"] == "REG002";
        ShowMessage(exists ? "PopUp_AlrExist" : "PopUp_DontExist");
    }
}

Routine Profile::ProfileChanged(AccountDetails details) {
    // The flag is taken and cleared before the first wait, so it applies to this run and not to a
    // later one.
    const bool hidden = std::exchange(b_hide, false);
    // A job code is one character long. Anything else, an empty text included, becomes "1".
    if (Strings::Length(details.job) != 1) details.job = "1";
    Request reply = Send(ApiCall(API_USERINFO));
    co_await reply;
    if (WasAccepted(reply)) {
        FollowServer(details, ReplyJson(reply));
        reply = Send(ApiCall(API_UPDATEUSERINFO, UpdateBody(details)));
        co_await reply;
    }
    // If the first request was refused, no update was sent and reply is still that of the query,
    // so this covers both steps.
    profileWasAccepted = WasAccepted(reply);
    Log::Info("{} Sent (profile) -> Server", profileWasAccepted ? "Successfully" : "Failed");
    if (profileWasAccepted) StoreDetails(details);
    if (hidden) co_return;
    co_await Until(IsInMenu);
    ShowMessage(profileWasAccepted ? "PopUp_AccountUpdated" : "PopUp_AccFail");
}

// A value the user left as it was stored gives way to the server's. With "Ann" stored and "Anna"
// on the server, an entered "Ann" becomes "Anna", while an entered "Bea" stays and is sent. This
// keeps an old local copy from undoing a change made elsewhere.
void Profile::FollowServer(AccountDetails& details, const Json& info) const {
    for (auto& [entered, stored, field] : {std::tuple(&details.name, d_username, "name"),
                                           {&details.dob, d_dob, "dob"},
                                           {&details.education, d_education, "education"},
                                           {&details.country, d_country, "country"}}) {
        if (*entered == stored->m_Data && info.Has(field)) *entered = info[field].AsString();
    }
    if (SexText(details.isMale) == d_sex->m_Data && info["isMale"].IsBool()) details.isMale = info["isMale"].AsBool();
}

void Profile::StoreDetails(const AccountDetails& details) {
    username->m_Data = d_username->m_Data = details.name;
    d_dob->m_Data = details.dob;
    d_sex->m_Data = SexText(details.isMale);
    d_job->m_Data = details.job;
    d_education->m_Data = details.education;
    d_country->m_Data = details.country;
    // Without a date of birth there is no age to work out, so the assessment version stays as it
    // is.
    if (!details.dob.empty()) UpdateTrainingAssessmentVersion(mmyyyyToAge(details.dob));
    if (!MainGame::instance) return;
    MainGame::instance->UpdateUserProfile(details.name, d_sex->m_Data, details.country, d_city->m_Data, details.job,
                                          d_email->m_Data, details.education, details.dob);
}

Routine Profile::ConvertCurrentProfile() {
    // A country of more than two characters is taken for a label rather than a code, and marks a
    // profile still stored in the old form.
    if (Strings::Length(d_country->m_Data) > 2) {
        AccountDetails details = {.name = d_username->m_Data,
                                  .password = Settings::Get("unchanged_password"),
                                  .dob = d_dob->m_Data,
                                  .isMale = !Strings::Contains(d_sex->m_Data, "F"),
                                  .job = d_job->m_Data,
                                  .education = d_education->m_Data,
                                  .country = d_country->m_Data,
                                  .city = d_city->m_Data};
        bool converted = ConvertToCode(details.education, FormLists::EDUCATIONS);
        // The operator |= runs the conversion even when an earlier one has succeeded; || would
        // skip the remaining fields.
        converted |= ConvertToCode(details.job, FormLists::OCCUPATIONS);
        converted |= ConvertToCode(details.country, FormLists::COUNTRIES);
        if (converted) {
            // The user has changed nothing here, so the update runs without a message.
            b_hide = true;
            StartRoutine(ProfileChanged(details));
        }
    }
    co_await NextFrame();
}
