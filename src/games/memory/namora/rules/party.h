#pragma once

#include <algorithm>
#include <string>
#include <vector>

/// The people of a round of Faces and Names, and the questions about them.
struct Party {
    static constexpr int MOST_PEOPLE = 8;
    static constexpr int SLOTS = 3;
    static constexpr int JOBS = 69;
    static constexpr int COUNTRIES = 29;
    /// What people tell besides their names, as bits.
    enum ExtraItem { JOB = 1, COUNTRY = 2 };

    /// The numbers of the texts count from 1.
    struct Person {
        bool isMale = false;
        int name = 1;
        int job = 1;
        int country = 1;

        std::string Name() const;
        std::string Job() const;
        std::string Country() const;
    };

    /// A phase of questions: one for each seated person, and an option too many.
    struct Questions {
        static constexpr int EXTRA = -1;
        /// The person in each slot, and on each option.
        std::vector<int> answerIndex;
        std::vector<int> choiceIndex;
        /// Whose name or sex the extra option has.
        Person extra;
    };

    std::vector<Person> people;
    int i_extraItem = 0;

    /// No two share a name, a job or a country.
    static Party Deal(int count, int extraItems);

    int Count() const { return static_cast<int>(people.size()); }
    int Seated() const { return std::min(Count(), SLOTS); }
    /// With `asIntroduced` each slot keeps the last who spoke from it. The extra name has been heard, if anybody is
    /// left without a slot.
    Questions AskNames(bool asIntroduced) const;
    Questions AskFaces(bool asIntroduced) const;

private:
    Questions Seat(bool asIntroduced) const;
    Person Stranger() const;
};
