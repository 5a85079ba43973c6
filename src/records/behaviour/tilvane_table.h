#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the tile-pair game was played.
struct TilvaneTable
    : BehaviourTable<"TilvaneTable", 1,  //
                     IntegerColumn<"Incorrect_Matches">, IntegerColumn<"Correct_Matches">,
                     IntegerColumn<"Double_Flips">, F2Column<"Accuracy_Of_Pair_Matches">,
                     IntegerColumn<"Num_Of_Available_Tiles">, IntegerColumn<"Num_Of_Board_Orientation_Change">,
                     IntegerColumn<"Max_Num_Of_Layers">, F2Column<"Time_Taken">> {
    using BehaviourTable::BehaviourTable;
};
