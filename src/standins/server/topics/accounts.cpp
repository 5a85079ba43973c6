// Sign-up, guests, log-in, log-out and the user's profile.

#include <algorithm>
#include <chrono>
#include <optional>

#include "engine/storage/json.h"
#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "standins/server/server_router.h"
#include "standins/server/server_sessions.h"
#include "standins/server/topics/topics.h"

namespace {

using Call = ServerRouter::Call;

/// The app names a folder and files after the address.
constexpr size_t LONGEST_ADDRESS = 200;
constexpr size_t SHORTEST_PASSWORD = 8;
// SetProfile copies only the keys in these two lists. A key added here needs no new column, since
// the profile is stored as one JSON text.
constexpr const char* PROFILE_TEXTS[] = {"name", "dob", "occupation", "education", "country", "city", "parentEmail"};
constexpr const char* PROFILE_FLAGS[] = {"isMale", "emailMe", "acceptedEULA", "isParentConsentSignedUp"};

// An id of 0 means that the account has no row yet; Save tells by it whether to insert or to
// update.
struct Account {
    int64_t id = 0;
    std::string address;
    std::string passwordHash;
    /// What the user has told of themselves.
    Json profile = Json::Object();
};

template <class Value>
std::optional<Account> FindAccount(ServerStore& store, const std::string& column, const Value& value) {
    // The column name becomes part of the SQL text, so it must come from the code and not from a
    // request. The value is bound. Both columns in use are unique, so there is at most one row to
    // read.
    auto row = store.Query("SELECT id, address, passwordHash, profile FROM users WHERE " + column + " = ?", value);
    if (!row.executeStep()) return std::nullopt;
    return Account{row.getColumn(0).getInt64(), row.getColumn(1).getString(), row.getColumn(2).getString(),
                   Json::Parse(row.getColumn(3).getString()).value()};
}

/// Addresses are compared without regard to case.
std::optional<Account> AccountAt(ServerStore& store, const std::string& address) {
    return FindAccount(store, "address", Strings::Lower(address));
}

Account KnownAccountAt(ServerStore& store, const std::string& address) {
    auto account = AccountAt(store, address);
    if (!account) throw ServerRefusal{404, "This account does not exist.", "REG004"};
    return *account;
}

Account OwnAccount(const Call& call) { return FindAccount(call.store, "id", call.request.userId).value(); }

void Save(ServerStore& store, Account& account) {
    if (account.id == 0) {
        account.id = store.Insert("INSERT INTO users (address, passwordHash, profile) VALUES (?, ?, ?)",
                                  account.address, account.passwordHash, account.profile.ToText());
    } else {
        store.Change("UPDATE users SET address = ?, passwordHash = ?, profile = ? WHERE id = ?", account.address,
                     account.passwordHash, account.profile.ToText(), account.id);
    }
}

[[noreturn]] void RefuseInput(const std::string& message) { throw ServerRefusal{400, message, "REG003"}; }

std::string TextOf(const Json& body, const std::string& key) {
    if (!body[key].IsString()) RefuseInput("The member " + key + " must be a text.");
    return body[key].AsString();
}

void SetNewAddress(const Call& call, Account& account, const std::string& address) {
    // As a signed char, a byte above 0x7F would be negative and count as a control character.
    // Taken as unsigned, the bytes of UTF-8 letters pass.
    auto forbidden = [](unsigned char c) { return c <= ' ' || c == 0x7F || c == '/' || c == '\\'; };
    const size_t at = address.find('@');
    if (at == std::string::npos || at == 0 || address.ends_with('@') || address.size() > LONGEST_ADDRESS ||
        std::ranges::any_of(address, forbidden)) {
        RefuseInput("The e-mail address is not valid.");
    }
    // The check runs before the row is written, so a taken address gets this answer and not an
    // error from the UNIQUE column.
    if (AccountAt(call.store, address)) throw ServerRefusal{409, "This account already exists.", "REG002"};
    account.address = Strings::Lower(address);
}

void SetPassword(const Call& call, Account& account, const std::string& password) {
    if (password.size() < SHORTEST_PASSWORD) RefuseInput("The password is too short.");
    account.passwordHash = ServerSecrets::HashPassword(password, call.options.passwordCost);
}

/// Takes over the members of the profile that the body holds. A flag may come as a boolean or as a word in quotes.
void SetProfile(Account& account, const Json& body) {
    // A member that the body lacks keeps its old value, so an update may send a single one. A
    // wrong type throws before the caller reaches Save, and the stored profile stays whole.
    for (const char* key : PROFILE_TEXTS) {
        if (body.Has(key)) account.profile.Set(key, TextOf(body, key));
    }
    for (const char* key : PROFILE_FLAGS) {
        // Anything but the word true, such as "yes", is stored as false.
        if (body.Has(key)) account.profile.Set(key, Strings::EqualIgnoringCase(body[key].AsString(), "true"));
    }
}

/// The whole years since the month "MMyyyy"; none for any other text.
Json Age(const std::string& birth) {
    const auto born = DateTime::ParseExact(birth, "MMyyyy");
    if (!born) return nullptr;
    using namespace std::chrono;
    const year_month_day today(floor<days>(system_clock::now()));
    // Counts months and drops the started year. Born in March 2010, a user has 167 months in
    // February 2024, which gives 13, and 168 in March, which gives 14. The day of birth isn't
    // known, so the age rises on the first of the month.
    return (today.year() / today.month() - year(born->Year()) / born->Month()).count() / 12;
}

ServerReply UserInfo(const Account& account) {
    // Works on a copy, so that id, address and age don't end up in the stored profile. The age is
    // worked out for each reply, and the password hash is left out.
    Json info = account.profile;
    info.Set("id", account.id).Set("emailAddress", account.address).Set("age", Age(account.profile["dob"].AsString()));
    return ServerReply::Ok(info);
}

ServerReply RegisterGuest(const Call& call) {
    const Json body = call.request.JsonBody();
    Account guest{.profile = Json::Object({{"name", "Guest"}})};
    // SignUp builds the same address from the device's identifier to find this guest again.
    SetNewAddress(call, guest, TextOf(body, "udi") + call.options.guestSuffix);
    SetPassword(call, guest, TextOf(body, "password"));
    Save(call.store, guest);
    return UserInfo(guest);
}

/// With a device's identifier, that device's guest becomes the new account and keeps all that it has played.
ServerReply SignUp(const Call& call) {
    const Json body = call.request.JsonBody();
    const std::string address = Strings::Lower(TextOf(body, "emailAddress"));
    if (address.ends_with(call.options.guestSuffix)) RefuseInput("The e-mail address is kept for guests.");
    // A guest's profile already has the name "Guest", and SetProfile would leave it there if the
    // body had none.
    if (!body.Has("name")) RefuseInput("The name is missing.");

    // A guest that is found brings its id along, so Save updates that row and whatever refers to
    // the id stays attached. Otherwise the empty account with id 0 becomes a new row.
    Account account = AccountAt(call.store, body["udi"].AsString() + call.options.guestSuffix).value_or(Account());
    SetNewAddress(call, account, address);
    SetPassword(call, account, TextOf(body, "password"));
    SetProfile(account, body);
    Save(call.store, account);
    return UserInfo(account);
}

ServerReply LogIn(const Call& call) {
    const Account account = KnownAccountAt(call.store, call.request.Field("emailAddress"));
    if (!ServerSecrets::PasswordMatches(call.request.Field("password"), account.passwordHash)) {
        throw ServerRefusal{401, "The password is wrong."};
    }
    // Each log-in adds a session and closes none, so several devices can be signed in at once.
    return ServerReply::Ok(Json::Object({{"username", account.address},
                                         {"token_type", "Bearer"},
                                         {"access_token", ServerSessions(call.store).Open(account.id)}}));
}

ServerReply LogOut(const Call& call) {
    ServerSessions(call.store).Close(call.request.Token());
    return ServerReply::Ok(Json::Object());
}

/// No mail can be sent from here, so the password stays as it is.
ServerReply AskForNewPassword(const Call& call) {
    KnownAccountAt(call.store, call.request.Field("emailAddress"));
    return ServerReply::Ok(Json::Object());
}

ServerReply ReadProfile(const Call& call) { return UserInfo(OwnAccount(call)); }

ServerReply UpdateProfile(const Call& call) {
    const Json body = call.request.JsonBody();
    Account account = OwnAccount(call);
    SetProfile(account, body);
    if (body.Has("password")) {
        SetPassword(call, account, TextOf(body, "password"));
        // A new password ends the user's other sessions, while the one that made the change goes
        // on.
        ServerSessions(call.store).CloseOthers(account.id, call.request.Token());
    }
    Save(call.store, account);
    return UserInfo(account);
}

}  // namespace

void AddAccountRoutes(ServerRouter& router) {
    // Other tables refer to users without naming a column, which in SQLite means its primary key.
    // The store turns foreign keys on, so a row with an unknown user id is refused.
    router.store.CreateTables(
        "CREATE TABLE IF NOT EXISTS users ("
        "  id INTEGER PRIMARY KEY AUTOINCREMENT,"
        "  address TEXT NOT NULL UNIQUE,"
        "  passwordHash TEXT NOT NULL,"
        "  profile TEXT NOT NULL)");
    ServerSessions(router.store).CreateTable();

    using enum ServerRouter::Access;
    router.Add("POST", "/registration", Anybody, SignUp);
    router.Add("POST", "/registration/guest", Anybody, RegisterGuest);
    router.Add("POST", "/registration/resetPassword", Anybody, AskForNewPassword);
    router.Add("POST", "/api/login", Anybody, LogIn);
    router.Add("POST", "/api/logout", SignedIn, LogOut);
    router.Add("GET", "/api/common/getCurrentUserInfo", SignedIn, ReadProfile);
    router.Add("GET", "/api/common/updateUserInfo", SignedIn, ReadProfile);
    router.Add("POST", "/api/common/updateUserInfo", SignedIn, UpdateProfile);
}
