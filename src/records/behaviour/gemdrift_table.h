#pragma once

#include "records/behaviour/behaviour_table.h"

/// How one level of the gem-collecting game was played.
struct GemdriftTable : BehaviourTable<"GemdriftTable", 25,  //
                                      IntegerColumn<"Gems_Collected">, IntegerColumn<"Total_Gems_In_Level">,
                                      IntegerColumn<"Asteroid_Collisions">, IntegerColumn<"Num_Of_Asteroids_Avoided">,
                                      IntegerColumn<"Highest_Num_Of_Screen_Rotation_Before_Asteroid_Collision">,
                                      IntegerColumn<"Largest_Screen_Rotation_Angle">> {
    using BehaviourTable::BehaviourTable;
};
