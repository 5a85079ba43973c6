#pragma once

#include <algorithm>

#include "engine/text/numbers.h"
#include "records/behaviour/generic_behaviour_table.h"

/// A text literal as a template argument.
template <size_t N>
struct BehaviourName {
    constexpr BehaviourName(const char (&literal)[N]) { std::copy_n(literal, N, text); }
    char text[N];
};

/// A column that takes a `T`, is stored as `STORED` and is sent under `KEY`.
template <class T, Table::Type STORED, BehaviourName NAME, BehaviourName KEY>
struct BehaviourColumn {
    using Argument = T;
    static constexpr GenericBehaviourTable::Shape::Statistic STATISTIC{NAME.text, KEY.text, STORED};

    static SqlValue Encode(T value) {
        return STORED == Table::Type::Text ? SqlValue(Numbers::Format(value, "F2")) : SqlValue(value);
    }
};

template <BehaviourName NAME, BehaviourName KEY = NAME>
using IntegerColumn = BehaviourColumn<int, Table::Type::Integer, NAME, KEY>;
template <BehaviourName NAME, BehaviourName KEY = NAME>
using FloatColumn = BehaviourColumn<float, Table::Type::Float, NAME, KEY>;
/// A float that is stored and sent as a text with two decimals.
template <BehaviourName NAME, BehaviourName KEY = NAME>
using F2Column = BehaviourColumn<float, Table::Type::Text, NAME, KEY>;

/// Declares a game's behaviour table by its name, the game's id and the columns after the four common ones.
/// A new table is also named in `BehaviourTrackingGameClass::Tables`.
template <BehaviourName NAME, int GAME_ID, class... Columns>
class BehaviourTable : public GenericBehaviourTable {
public:
    BehaviourTable() : GenericBehaviourTable(OwnShape()) {}
    /// Stores the row at once. `completedDate` is the text that the level's `Gamescore` and its upload carry.
    BehaviourTable(const std::string& completedDate, int gameId, int level, float speedOfProcessing,
                   typename Columns::Argument... statistics)
        : GenericBehaviourTable(OwnShape(), {completedDate, gameId, level, Numbers::Format(speedOfProcessing, "F2"),
                                             Columns::Encode(statistics)...}) {}

private:
    static const Shape& OwnShape() {
        static const Shape own(NAME.text, GAME_ID, {Columns::STATISTIC...});
        return own;
    }
};
