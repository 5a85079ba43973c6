#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the duck-direction game was played.
struct PondivarTable
    : BehaviourTable<"PondivarTable", 6,  //
                     IntegerColumn<"Correct_Direction_Recall">, IntegerColumn<"Perfect_Rounds">,
                     F2Column<"Accuracy_Of_Recall_Pct">, F2Column<"Total_Directions_Remembered_Correctly_Pct">,
                     IntegerColumn<"Last_Round_Num_Of_Ducks_To_Select">,
                     IntegerColumn<"Last_Round_Num_Of_Ducks_Selected_Correctly">,
                     IntegerColumn<"Best_Round_Num_Of_Ducks_Remembered_Correctly_In_A_Round">,
                     IntegerColumn<"Best_Round_num_of_Ducks_Remembered_Wrongly_In_A_Round",
                                   "Best_Round_Num_of_Ducks_Remembered_Wrongly_In_A_Round">,
                     IntegerColumn<"All_Ducks_Including_Those_That_Do_Not_Need_To_Be_Remembered">> {
    using BehaviourTable::BehaviourTable;
};
