/*
 * Lets a script set the wall clock and the time zone; a time or zone that isn't recognised fails
 * the drive. Neither step starts the app.
 */
#include "engine/core/clock.h"
#include "engine/text/date_time.h"
#include "tests/driver/drive_step.h"

namespace {

/// The time is UTC.
const DriveStep setDate("date", "YYYY-MM-DD HH:MM", [](Driver&, const StepWords& words) {
    // Date and hour arrive as two words, which Text joins again.
    const std::optional<DateTime> time = DateTime::Parse(words.Text());
    if (!time) throw DriveFailure("there is no such time");
    Clock::SetWallTime(time->UnixMilliseconds());
});

const DriveStep setZone("zone", "+HH:MM|NAME", [](Driver&, const StepWords& words) {
    if (!DateTime::SetTimeZone(words.Word(0))) throw DriveFailure("there is no such time zone");
});

}  // namespace
