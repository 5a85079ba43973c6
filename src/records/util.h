#pragma once

#include <stdexcept>

#include "engine/text/date_time.h"

/// Dates made of the columns of a row.
struct Util {
    /// The start of that UTC day in local time: west of UTC it lies on the day before. Throws if there is no such day.
    static DateTime ConvertDateTime(int year, int month, int day) {
        if (!DateTime::IsValidDate(year, month, day)) throw std::invalid_argument("There is no such date");
        return DateTime(year, month, day).ToLocal();
    }
};

/// How rows and requests write a UTC time; see `DateTime::Format`.
inline constexpr std::string_view UTC_TIME_FORMAT = "yyyy-MM-ddTHH:mm:ssZ";
