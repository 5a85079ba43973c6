#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the helicopter game was played.
struct RotorwynTable
    : BehaviourTable<"RotorwynTable", 21,  //
                     IntegerColumn<"Packages_Delivered_Or_Survivors_Rescued">, IntegerColumn<"Return_To_Base">,
                     F2Column<"Longest_Attention_Duration">, F2Column<"Pct_Of_Total_Time_In_Attention">,
                     F2Column<"Time_Taken">, F2Column<"Attention_Threshold">> {
    using BehaviourTable::BehaviourTable;
};
