/*
 * Feeds the figure strings with one digit for each stick, a second apart: first the chosen list,
 * then numbers written in binary.
 */
#include "assessment/spare/adult/patterns/iq_diagram.h"

#include "engine/core/log.h"

namespace {

constexpr int STICK_COUNT = 20;
constexpr int COUNTING_STEP = 2523;
constexpr const char* CHOSEN_STICKS[] = {"00101000001100000101", "11110000010110000010", "00100000001001001000",
                                         "10110000110100000100", "00000100100001001000"};

}  // namespace

Routine iq_diagram::Demo1() {
    for (const char* pattern : CHOSEN_STICKS) {
        SetPattern(pattern);
        co_await Seconds(1);
    }
    StartRoutine(Demo2());
}

Routine iq_diagram::Demo2() {
    // The values 0, 2523, 5046 and so on up to 1047045 make 416 patterns, which take about seven
    // minutes.
    for (int value = 0; value < 1 << STICK_COUNT; value += COUNTING_STEP) {
        SetPattern(ToBin(value, STICK_COUNT));
        Log::Info("Value = {} Pattern = {}", value, ToBin(value, STICK_COUNT));
        co_await Seconds(1);
    }
}
