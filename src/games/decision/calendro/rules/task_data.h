#pragma once

#include <string>
#include <vector>

/// An appointment of Busy Calendar.
struct TaskData {
    /// The order is that of the stored numbers, not of importance.
    enum Priority { NONE, LOW, HIGH, MEDIUM };

    int i_monthNum = 1;
    int i_dateNum = 1;
    Priority i_priority = NONE;
    int kind = 0;
    /// The number of the other person's name, from 1; 0 where it names nobody.
    int name = 0;
    bool b_otherMale = false;
    bool b_answered = false;
    bool b_correct = false;

    /// A round's appointments, of which no two read alike. With `unsort` above 0.4 the priorities may be shuffled.
    static std::vector<TaskData> Deal(int count, int year, bool withPriorities, float unsort);

    /// What it is, and with whom.
    std::string Text() const;
    static std::string DateText(int month, int date);
    std::string DateText() const { return DateText(i_monthNum, i_dateNum); }
    std::string Image() const;
    /// The place where it is kept.
    std::string BackgroundImage() const;
    /// The light and the table there, for the kinds that share a place; else empty.
    std::string OccasionImage() const;
    /// What is new there once the two have met, to be laid over the place.
    std::string MetImage() const;
    /// What the player brings along.
    std::string GiftImage() const;
    bool IsAtADoctors() const { return name == 0; }
    /// What its priority adds to the points of a right answer; a wrong one loses half as much more.
    int Bonus() const;
};
