/*
 * Draws a round's bus numbers and keeps a flag for each, at the same index, that is set when a
 * passenger gets the number and cleared when it is served.
 */
#include "games/traffic/qrb/bus_routes.h"

#include <algorithm>

#include "engine/core/chance.h"

BusRoutes BusRoutes::Deal(int count) {
    std::vector<int> numbers(count);
    for (int& number : numbers) number = Chance::Between(1, 999);
    return BusRoutes(numbers);
}

int BusRoutes::HandOut() {
    // A new route is opened only while two are unwanted. With three routes and two waited for,
    // only those two can be drawn. It takes at least two routes for a first draw.
    const bool roomForAnother = std::count(busNumWaiting.begin(), busNumWaiting.end(), false) >= 2;
    std::vector<size_t> allowed;
    for (size_t route = 0; route < busStopNumber.size(); ++route) {
        if (roomForAnother || busNumWaiting[route]) allowed.push_back(route);
    }
    const size_t route = Chance::OneOf(allowed);
    busNumWaiting[route] = true;
    return busStopNumber[route];
}

void BusRoutes::Served(int number) {
    for (size_t route = 0; route < busStopNumber.size(); ++route) {
        if (busStopNumber[route] == number) busNumWaiting[route] = false;
    }
}

int BusRoutes::finalSimilar() const {
    const auto hundreds = [](int number) { return number / 100; };
    int most = 0;
    // Each number also counts itself, hence the - 1: 512, 530 and 87 give 1.
    for (int number : busStopNumber)
        most = std::max(most, static_cast<int>(std::ranges::count(busStopNumber, hundreds(number), hundreds)) - 1);
    return most;
}

int BusRoutes::finaldigitNum() const { return std::ranges::max(busStopNumber) >= 110 ? 3 : 2; }
