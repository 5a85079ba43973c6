#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the traffic-light crossing game was played.
struct CrosvelTable : BehaviourTable<"CrosvelTable", 3,  //
                                     IntegerColumn<"Vehicle_Crossings">, IntegerColumn<"Pedestrian_Crossings">,
                                     IntegerColumn<"Waiting_Penalty">, IntegerColumn<"Lives_Deducted">,
                                     F2Column<"Percentage_Of_Useful_Switches", "Pct_Of_Useful_Switches">,
                                     F2Column<"Average_Wait_Time">, IntegerColumn<"Number_Of_Traffic_Light_Switches">,
                                     IntegerColumn<"Number_Of_Pedestrian_Light_Switches">,
                                     F2Column<"Total_Wait_Time_For_Cars">, F2Column<"Total_Wait_Time_For_Pedestrians">,
                                     IntegerColumn<"Number_Of_Traffic_Light">, F2Column<"Total_Time_Taken">> {
    using BehaviourTable::BehaviourTable;
};
