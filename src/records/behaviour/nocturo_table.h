#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the night-sky game was played.
struct NocturoTable
    : BehaviourTable<"NocturoTable", 16,  //
                     IntegerColumn<"Correct_Stars">, IntegerColumn<"Correct_Planets">,
                     IntegerColumn<"Correct_Shooting_Stars">, IntegerColumn<"Perfect_Rounds">,
                     IntegerColumn<"Total_Num_Stars_To_Remember">, F2Column<"Pct_Of_Correct_Stars_In_Level">,
                     IntegerColumn<"Max_Rounds">, F2Column<"Average_Spatial_Accuracy">,
                     F2Column<"Average_Distance_Between_Tapped_Point_And_Star">,
                     IntegerColumn<"Highest_Num_Of_Stars_Required_To_Remember_In_A_Round">,
                     IntegerColumn<"Highest_Num_Of_Stars_In_A_Round_Including_Distraction_Stars">,
                     IntegerColumn<"Highest_Num_Of_Correct_Stars_In_A_Round">> {
    using BehaviourTable::BehaviourTable;
};
