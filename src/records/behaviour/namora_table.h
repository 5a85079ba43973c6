#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the faces-and-names game was played.
struct NamoraTable
    : BehaviourTable<"NamoraTable", 13,  //
                     IntegerColumn<"Names_Recalled">, IntegerColumn<"Faces_Recalled">, IntegerColumn<"Perfect_Rounds">,
                     IntegerColumn<"Information_Remembered">, F2Column<"Information_Recall_Accuracy">,
                     IntegerColumn<"Num_Of_Items_To_Remember">, IntegerColumn<"Num_Of_People_Introduced">,
                     IntegerColumn<"Num_Of_Items_Asked">, IntegerColumn<"Num_Of_People_Asked">,
                     IntegerColumn<"Num_Of_Correct_Items">, IntegerColumn<"Num_Of_Correct_People">> {
    using BehaviourTable::BehaviourTable;
};
