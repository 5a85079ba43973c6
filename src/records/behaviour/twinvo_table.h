#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the two-tasks-at-once game was played.
struct TwinvoTable : BehaviourTable<"TwinvoTable", 14,  //
                                    IntegerColumn<"Tasks_Completed_Correctly">, IntegerColumn<"Tasks_Failed">,
                                    IntegerColumn<"Num_Of_Timeouts">, IntegerColumn<"Num_Of_Tasks_Attempted">,
                                    IntegerColumn<"Num_Of_Tasks_Switches">, F2Column<"Task_Timer">,
                                    F2Column<"Average_Time_For_Each_Task">, F2Column<"Overall_Time">> {
    using BehaviourTable::BehaviourTable;
};
