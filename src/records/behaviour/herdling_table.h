#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the changed-animal game was played.
struct HerdlingTable
    : BehaviourTable<"HerdlingTable", 24,  //
                     IntegerColumn<"New_Animals_Identified">, IntegerColumn<"Correct_Swaps_Identified">,
                     IntegerColumn<"Hidden_Animals_Found">, IntegerColumn<"Incorrect_Animals_Chosen">,
                     F2Column<"Pct_Of_Correct_Taps">, F2Column<"Pct_Of_Time_Left_In_Timer">,
                     IntegerColumn<"Number_Of_Consecutive_Rights">, IntegerColumn<"Number_Of_Consecutive_Wrongs">,
                     IntegerColumn<"Number_Of_Animals_To_Be_Tapped_In_Level">> {
    using BehaviourTable::BehaviourTable;
};
