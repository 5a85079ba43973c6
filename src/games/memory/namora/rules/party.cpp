/*
 * Deals the people of a round and draws up the questions about them. AskNames and AskFaces both
 * let Seat choose the slots and shuffle the options, then decide who the extra option is. People
 * are referred to by their position in the party, while their name, job and country are text
 * numbers.
 */
#include "games/memory/namora/rules/party.h"

#include <fmt/core.h>

#include "engine/core/chance.h"
#include "gameframework/people/face_resources.h"
#include "shell/localization/localized.h"

std::string Party::Person::Name() const { return Face_resources::Name(isMale, name); }
// The number is padded to four digits: job 7 reads "Job_0007".
std::string Party::Person::Job() const { return Localized(fmt::format("Job_{:04}", job)); }
std::string Party::Person::Country() const { return Localized(fmt::format("Country_{:04}", country)); }

Party Party::Deal(int count, int extraItems) {
    // One shuffled list for each sex, picked by isMale as 0 or 1. Entries count from 0 and the
    // texts from 1, hence the + 1 below.
    const std::vector<int> names[] = {Chance::Order(Face_resources::NAMES), Chance::Order(Face_resources::NAMES)};
    const std::vector<int> jobs = Chance::Order(JOBS);
    const std::vector<int> countries = Chance::Order(COUNTRIES);
    Party party{.i_extraItem = extraItems};
    for (int i = 0; i < count; ++i) {
        const bool isMale = Chance::Hits(0.5f);
        party.people.push_back({isMale, names[isMale][i] + 1, jobs[i] + 1, countries[i] + 1});
    }
    return party;
}

Party::Questions Party::AskNames(bool asIntroduced) const {
    Questions questions = Seat(asIntroduced);
    std::vector<int> unseated = Chance::Order(Count());
    // What remains is still in random order, so the front is a random pick. Of five people two are
    // left; of three or fewer nobody is, and a stranger steps in.
    std::erase_if(unseated, [&](int person) { return std::ranges::count(questions.answerIndex, person) > 0; });
    questions.extra = unseated.empty() ? Stranger() : people[unseated.front()];
    return questions;
}

Party::Questions Party::AskFaces(bool asIntroduced) const {
    Questions questions = Seat(asIntroduced);
    questions.extra = Stranger();
    return questions;
}

Party::Questions Party::Seat(bool asIntroduced) const {
    Questions questions{.answerIndex = Chance::Order(Count())};
    questions.answerIndex.resize(Seated());
    // Later speakers overwrite earlier ones: five people end up as {3, 4, 2}.
    for (int person = 0; asIntroduced && person < Count(); ++person) questions.answerIndex[person % SLOTS] = person;

    std::vector<int>& options = questions.choiceIndex = questions.answerIndex;
    Chance::Shuffle(options);
    options.push_back(Questions::EXTRA);
    // Half the time the extra option stays last; otherwise it trades places with one of the
    // others.
    if (Chance::Hits(0.5f)) std::swap(options.back(), options[Chance::Below(Seated())]);
    return questions;
}

Party::Person Party::Stranger() const {
    // A single person's sex would give the answer away.
    const bool isMale = Count() == 1 ? people.front().isMale : Chance::Hits(0.5f);
    // Strikes out the party's names of that sex, so at least one more name must exist than there
    // are such people.
    std::vector<int> names = Chance::Order(Face_resources::NAMES);
    for (const Person& person : people) {
        if (person.isMale == isMale) std::erase(names, person.name - 1);
    }
    return {.isMale = isMale, .name = names.front() + 1};
}
