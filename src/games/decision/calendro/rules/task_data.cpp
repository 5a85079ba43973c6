/*
 * Deals the appointments of a round and turns each into its texts, picture paths and bonus points.
 * A TaskData stores numbers and flags; its kind is an index into the table of kinds, from which
 * the text and image methods read their keys and file names. Deal draws the date, kind and name of
 * each appointment and uses up names and kinds as it goes, so that the same kind with the same
 * person doesn't come up twice in a round.
 */
#include "games/decision/calendro/rules/task_data.h"

#include <fmt/core.h>

#include <array>

#include "engine/core/chance.h"
#include "engine/text/date_time.h"
#include "gameframework/people/face_resources.h"
#include "games/decision/calendro/rules/month_data.h"
#include "shell/localization/localized.h"
#include "shell/localization/text_handler.h"

namespace {

constexpr int NAMES_OF_EACH_SEX = 15;
constexpr float UNSORT_RANGE = 0.4f;
constexpr int PRIORITY_STEPS = 3;

/// A kind of appointment.
struct AppointmentType {
    const char* key;
    /// The key of the text that joins it to a name; none where it names nobody.
    const char* form;
    const char* picture;
    /// Names what is laid out for it in a place that it shares with other kinds.
    const char* occasion = nullptr;

    const char* Scene() const { return occasion ? occasion : picture; }
};

constexpr const char* WITH = "Calendro_With";
constexpr const char* WHOSE = "Calendro_Whose";
// The two kinds without a form leave the name number at 0, and TaskData::IsAtADoctors goes by
// that, so another kind without a form would count as a doctor's too.
constexpr std::array<AppointmentType, 13> APPOINTMENT_TYPES = {{
    {"Calendro_Medical", nullptr, "medical"},
    {"Calendro_Dinner", WITH, "dinner"},
    {"Calendro_Lunch", WITH, "cafe", "lunch"},
    {"Calendro_Party", WHOSE, "party"},
    {"Calendro_Dental", nullptr, "dental"},
    {"Calendro_Birthday", WHOSE, "birthday"},
    {"Calendro_Movie", WITH, "movie"},
    {"Calendro_Meeting", WITH, "office"},
    {"Calendro_Shopping", WITH, "shopping"},
    {"Calendro_Interview", WITH, "office", "interview"},
    {"Calendro_Breakfast", WITH, "cafe", "breakfast"},
    {"Calendro_Tea", WITH, "cafe", "tea"},
    {"Calendro_Supper", WITH, "cafe", "supper"},
}};

/// A block of each priority, in the order of their numbers.
std::vector<TaskData::Priority> Priorities(int count) {
    std::vector<TaskData::Priority> priorities;
    for (int i = 0, priority = 1; i < count; ++i) {
        // Moves on to the next priority after each third of the count. Five appointments get 1, 1,
        // 2, 2, 3, which is LOW and HIGH twice and MEDIUM once; a single one is LOW.
        if (count * priority <= i * PRIORITY_STEPS) ++priority;
        priorities.push_back(static_cast<TaskData::Priority>(priority));
    }
    return priorities;
}

}  // namespace

std::vector<TaskData> TaskData::Deal(int count, int year, bool withPriorities, float unsort) {
    std::vector<Priority> priorities = Priorities(count);
    if (Chance::Between(0.0f, unsort) > UNSORT_RANGE) Chance::Shuffle(priorities);
    std::vector<int> kinds = Chance::Order(APPOINTMENT_TYPES.size());
    std::vector<int> names[] = {Chance::Order(NAMES_OF_EACH_SEX), Chance::Order(NAMES_OF_EACH_SEX)};

    std::vector<TaskData> tasks(count);
    for (int i = 0; TaskData& task : tasks) {
        task.i_monthNum = Chance::Below(MonthData::MONTHS) + 1;
        // The month comes first, as it limits the day. Dates are drawn independently, so two
        // appointments may share a day.
        task.i_dateNum = Chance::Below(DateTime::DaysInMonth(year, task.i_monthNum)) + 1;
        if (withPriorities) task.i_priority = priorities[i++];
        task.kind = Chance::OneOf(kinds);
        task.b_otherMale = Chance::Hits(0.5f);
        if (APPOINTMENT_TYPES[task.kind].form) {
            if (names[task.b_otherMale].empty()) task.b_otherMale = !task.b_otherMale;
            task.name = names[task.b_otherMale].back() + 1;
            names[task.b_otherMale].pop_back();
        }
        // A kind that names nobody can come only once. Others may repeat with new names until the
        // kinds left are no fewer than the names left: after 17 named appointments and no other,
        // 13 names face 13 kinds, and the kind just drawn goes. Kinds thus stay fewer than names,
        // so at least one of the two lists still has a name when a kind needs it.
        if (task.name == 0 || kinds.size() >= names[0].size() + names[1].size()) std::erase(kinds, task.kind);
    }
    return tasks;
}

std::string TaskData::Text() const {
    const AppointmentType& type = APPOINTMENT_TYPES[kind];
    if (!type.form) return Localized(type.key);
    const char* familiar = TextHandler::GetLanguage() == Language::CN ? "阿" : "";
    return Localized(type.form, familiar + Face_resources::Name(b_otherMale, name), Localized(type.key));
}

std::string TaskData::DateText(int month, int date) {
    return Localized("Calendro_Date", Localized(fmt::format("Calendro_Month{}", month)), std::to_string(date));
}

std::string TaskData::Image() const { return fmt::format("./art/{}.svg", APPOINTMENT_TYPES[kind].picture); }

std::string TaskData::BackgroundImage() const {
    return fmt::format("./art/places/{}.svg", APPOINTMENT_TYPES[kind].picture);
}

std::string TaskData::OccasionImage() const {
    const char* occasion = APPOINTMENT_TYPES[kind].occasion;
    return occasion ? fmt::format("./art/places/{}.svg", occasion) : "";
}

std::string TaskData::MetImage() const {
    // Lunch is kept in the cafe but uses lunch_met, while a kind without an occasion, such as the
    // movie, goes by its place.
    return fmt::format("./art/places/{}_met.svg", APPOINTMENT_TYPES[kind].Scene());
}

std::string TaskData::GiftImage() const { return fmt::format("./art/gifts/{}.svg", APPOINTMENT_TYPES[kind].Scene()); }

int TaskData::Bonus() const {
    // Indexed by the stored numbers of the enum, so HIGH, which is 2, gives 200 and MEDIUM, which
    // is 3, gives 100.
    constexpr int BY_PRIORITY[] = {0, 50, 200, 100};
    return BY_PRIORITY[i_priority];
}
