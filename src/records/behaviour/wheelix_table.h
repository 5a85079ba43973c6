#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the cycling game was played.
struct WheelixTable : BehaviourTable<"WheelixTable", 20,  //
                                     F2Column<"Distance_Covered">, IntegerColumn<"Coins_Collected">,
                                     IntegerColumn<"Butterflies_Clicked">, IntegerColumn<"Bees_Clicked">,
                                     F2Column<"Longest_Attention_Duration">, F2Column<"Pct_Of_Total_Time_In_Attention">,
                                     F2Column<"Time_Taken">, F2Column<"Attention_Threshold">> {
    using BehaviourTable::BehaviourTable;
};
