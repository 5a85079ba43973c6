#pragma once

/// How many games the app has.
int GameCount();

/// Stores in the open database all that the end of a level stores. Each `number` has a completion time of its own and
/// beats the bests of those before it; the games and levels take turns, and 10,000 plays fill the year 2020.
/// False if it could not be stored.
bool StoreFinishedLevel(int number);
