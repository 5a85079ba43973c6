#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the conveyor-plate game was played.
struct PlatoraTable : BehaviourTable<"PlatoraTable", 5,  //
                                     IntegerColumn<"Total_Platora_In_Combo">, IntegerColumn<"Average_Combo">,
                                     F2Column<"Accuracy_Of_Recall_Pct">, IntegerColumn<"Continuous_Correct_Recalls">,
                                     F2Column<"Time_Taken">, IntegerColumn<"Num_Of_Correct_Recalls">,
                                     IntegerColumn<"Num_Of_Wrong_Recalls">, IntegerColumn<"Game_Score">,
                                     IntegerColumn<"Total_Platora">, IntegerColumn<"Plates_Hidden">> {
    using BehaviourTable::BehaviourTable;
};
