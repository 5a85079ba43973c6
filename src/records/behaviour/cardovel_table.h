#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the pyramid card game was played.
struct CardovelTable
    : BehaviourTable<"CardovelTable", 8,  //
                     IntegerColumn<"Correct_Matches">, IntegerColumn<"Incorrect_Matches">,
                     IntegerColumn<"Card_Storage_Matches">, F2Column<"Pct_Of_Correct_Matches">,
                     IntegerColumn<"Num_Of_Stored_Cards_Used">, F2Column<"Pct_Of_Stored_Cards_Used_Correctly">,
                     IntegerColumn<"Open_Card_Slots">, IntegerColumn<"Card_Storage_Slots">, F2Column<"Time_Taken">> {
    using BehaviourTable::BehaviourTable;
};
