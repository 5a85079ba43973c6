#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the dot-pattern game was played.
struct LumbrelTable : BehaviourTable<"LumbrelTable", 2,  //
                                     IntegerColumn<"Correct_Links">, IntegerColumn<"Incorrect_Links">,
                                     IntegerColumn<"Speed_Bonus">, IntegerColumn<"Total_Combos">,
                                     IntegerColumn<"Total_Lines_In_Level">, F2Column<"Continuous_Connection_Pct">,
                                     F2Column<"Accuracy_Of_Connection_Pct">, F2Column<"Time_Taken">> {
    using BehaviourTable::BehaviourTable;
};
