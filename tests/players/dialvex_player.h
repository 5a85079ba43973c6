#pragma once

#include "games/attention/dialvex/lock/lock_number.h"

class Driver;

/// Drags the safe's dial that way round until the number stands at the mark, and lifts the finger.
void DialEntry(Driver& driver, LockNumber entry);
