#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the flower-planting game was played.
struct PetaluneTable
    : BehaviourTable<
          "PetaluneTable", 12,  //
          IntegerColumn<"Seeds_Planted_Correctly">, IntegerColumn<"Soil_Plots_Watered_Correctly">,
          IntegerColumn<"Perfect_Rounds">, IntegerColumn<"Total_Seeds_In_Level">,
          F2Column<"Pct_Of_Seeds_Correctly_Planted">, IntegerColumn<"Max_Rounds">, IntegerColumn<"Flowers_Bloomed">,
          F2Column<"Accuracy_Of_watering_Percentage", "Accuracy_Of_Watering_Pct">,
          IntegerColumn<"Highest_Num_Of_Soil_Plots_In_A_Level">, IntegerColumn<"Highest_Num_Of_Soil_Types_In_A_Level">,
          IntegerColumn<"Highest_Num_Of_Flower_Types_In_A_Level">,
          IntegerColumn<"Total_Num_Of_Seeds_With_2_Soil_Types">, IntegerColumn<"Total_Num_Of_Seeds_With_1_Soil_Type">,
          IntegerColumn<"Highest_Number_Of_Flowers_Bloomed_In_A_Round">> {
    using BehaviourTable::BehaviourTable;
};
