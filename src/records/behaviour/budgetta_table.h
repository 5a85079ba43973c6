#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the budget shopping game was played.
struct BudgettaTable : BehaviourTable<"BudgettaTable", 11,  //
                                      IntegerColumn<"Perfect_Rounds">, IntegerColumn<"Partially_Correct_Rounds">,
                                      IntegerColumn<"Max_Rounds">, F2Column<"Correct_Choices_Pct">,
                                      F2Column<"Accuracy_Of_Price_Calculation_Pct">,
                                      F2Column<"Highest_Pct_Difference_In_Price_Calculation">,
                                      F2Column<"Highest_Wallet_Amount">, F2Column<"Time_Taken">> {
    using BehaviourTable::BehaviourTable;
};
