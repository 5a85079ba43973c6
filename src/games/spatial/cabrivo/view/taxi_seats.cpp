/*
 * Spreads a changing number of seats over centred rows on a card. The builder makes the seats
 * once, and Show switches on the first of them and hides the rest.
 */
#include "games/spatial/cabrivo/view/taxi_seats.h"

#include <algorithm>

#include "gameframework/helpers/place_in_row.h"
#include "shell/kit/kit.h"

namespace {

constexpr float SEAT_SIZE = 80;
constexpr float PITCH = 84;
constexpr int MOST_IN_ROW = 3;
/// Above the caption.
constexpr float MIDDLE = 22;

}  // namespace

void TaxiSeats::Show(int count) {
    // Both divisions round up, so 4 seats make two rows of 2, and 7 make rows of 3, 3 and 1. The
    // count must be at least 1, as the next line divides by the rows.
    const int rows = (count + MOST_IN_ROW - 1) / MOST_IN_ROW;
    const int seatsInRow = (count + rows - 1) / rows;
    const float scale = rows > 1 ? 0.7f : count < MOST_IN_ROW ? 1.3f : 1;
    for (int i = 0; i < std::ssize(seats); ++i) {
        seats[i]->SetActive(i < count);
        const int row = i / seatsInRow;
        // The last row may be short: of 5 seats, it holds min(5 - 3, 3) = 2.
        const int inRow = std::min(count - row * seatsInRow, seatsInRow);
        seats[i]->at = {PlaceInRow(i % seatsInRow, inRow, scale * PITCH),
                        MIDDLE - PlaceInRow(row, rows, scale * PITCH)};
        seats[i]->SetScale(scale);
    }
}

Ref<TaxiSeats> AddTaxiSeats(Ref<Object> parent, Placement placement, int seats) {
    placement.size = {272, 180};
    auto card = AddShape(parent, "Seats", Palette::White, Measure::INNER_RADIUS, placement)->object;
    AddText(card, "Caption", "Cabrivo_Seats", TypeStyle::Caption.Sized(30).OneLine(),
            {.at = {0, -66}, .size = {256, 40}});
    auto row = card->Add<TaxiSeats>();
    for (int i = 0; i < seats; ++i) {
        auto seat = AddPicture(card, "Seat", "./art/seat.svg", {.size = Vec2(SEAT_SIZE)});
        seat->takesTouches = false;
        row->seats.push_back(seat->object);
    }
    return row;
}
