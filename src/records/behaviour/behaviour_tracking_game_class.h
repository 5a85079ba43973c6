#pragma once

#include <vector>

class GenericBehaviourTable;

/// The list of the games' behaviour tables.
class BehaviourTrackingGameClass {
public:
    /// One object without values for each table.
    static const std::vector<const GenericBehaviourTable*>& Tables();
    /// A table that is there stays as it is.
    static void createBehaviourTable();
    /// Creates them if the open database lacks any. Columns are not compared.
    static void checkBehaviourTable();
};
