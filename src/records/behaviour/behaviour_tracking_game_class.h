#pragma once

#include <vector>

class GenericBehaviourTable;

/// The list of the games' behaviour tables.
class BehaviourTrackingGameClass {
public:
    /// One object without values for each table.
    static const std::vector<const GenericBehaviourTable*>& Tables();
    /// Creates those tables that the open database lacks.
    static void createBehaviourTable();
};
