#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the word-recognition game was played.
struct VerbolinTable
    : BehaviourTable<"VerbolinTable", 4,  //
                     IntegerColumn<"Total_Num_Of_Distorted_Letters">, IntegerColumn<"Total_Num_Of_Broken_Letters">,
                     IntegerColumn<"Total_Num_Of_Letters">, IntegerColumn<"Average_Num_Of_Options">,
                     IntegerColumn<"Num_Of_Correct_Answers">, FloatColumn<"Average_Time_Taken">,
                     FloatColumn<"Average_Time_Given">> {
    VerbolinTable() = default;
    /// The correct answers come before the options here and in the JSON form, but after them in the table.
    VerbolinTable(const std::string& completedDate, int gameId, int level, float speed, int distortedLetters,
                  int brokenLetters, int letters, int correctAnswers, int options, float timeTaken, float timeGiven)
        : BehaviourTable(completedDate, gameId, level, speed, distortedLetters, brokenLetters, letters, options,
                         correctAnswers, timeTaken, timeGiven) {}

private:
    std::vector<std::string> SentColumns() const override {
        return {"Game_Id",
                "Game_Level",
                "Speed_Of_Processing",
                "Total_Num_Of_Distorted_Letters",
                "Total_Num_Of_Broken_Letters",
                "Total_Num_Of_Letters",
                "Num_Of_Correct_Answers",
                "Average_Num_Of_Options",
                "Average_Time_Taken"};
    }
};
