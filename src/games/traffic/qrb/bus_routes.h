#pragma once

#include <vector>

/// The bus numbers that serve the stop in one round, and which of them people wait for.
class BusRoutes {
public:
    /// Two may be equal.
    std::vector<int> busStopNumber;

    BusRoutes() = default;
    explicit BusRoutes(std::vector<int> numbers) : busStopNumber(numbers), busNumWaiting(numbers.size()) {}
    static BusRoutes Deal(int count);

    /// A new passenger's number. One of the routes is always left unwanted.
    int HandOut();
    /// Nobody waits for that number any more.
    void Served(int number);

    /// The most other numbers with which one shares its hundreds.
    int finalSimilar() const;
    /// 3 if there is a number from 110 on, else 2.
    int finaldigitNum() const;

private:
    std::vector<bool> busNumWaiting;
};
