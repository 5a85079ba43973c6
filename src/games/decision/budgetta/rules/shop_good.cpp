/*
 * Reads the goods from comma-separated lines, and tells for each at which levels it is sold and
 * what whole price a drawn number gives. ShelfDeal filters by the first and draws its prices
 * through the second.
 */
#include "games/decision/budgetta/rules/shop_good.h"

#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "engine/storage/resources.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "shell/regional/indian_version.h"

std::vector<ShopGood> ShopGood::ReadAll(const std::string& resource) {
    std::vector<ShopGood> goods;
    for (const std::string& line : Strings::Lines(Resources::ReadText(resource).value_or(""))) {
        std::vector<std::string> cells = Strings::Split(line, ',');
        // Gives a short line empty cells in place of a read past its end. A price that can't be
        // parsed becomes 0 and fails the check below, but an unparsed category stays 0, which is
        // sold at every level.
        cells.resize(4);
        const ShopGood good{cells[0], Numbers::ParseFloat(cells[1]).value_or(0),
                            Numbers::ParseFloat(cells[2]).value_or(0), Numbers::ParseInt(cells[3]).value_or(0)};
        if (good.minPrice >= 1 && good.maxPrice >= good.minPrice) {
            goods.push_back(good);
        } else {
            Log::Error("{} has a line without a range of prices: {}", resource, line);
        }
    }
    return goods;
}

bool ShopGood::IsSoldAt(int level) const {
    // The ranges overlap: level 3 still sells category 1 beside 2, and from level 9 on 4 joins 3.
    switch (category) {
        case 1:
            return level <= 3;
        case 2:
            return level >= 3 && level <= 7;
        case 3:
            return level >= 8;
        case 4:
            return level >= 9;
        default:
            return true;
    }
}

int ShopGood::PriceFor(float drawn) const {
    const int price =
        IndianVersion::instance ? IndianVersion::instance->ConvertToRupee(drawn, category) : RoundToEven(drawn);
    // Categories above 2 are priced in tens, rounded down: 347 becomes 340.
    return price > 10 && category > 2 ? price / 10 * 10 : price;
}
