#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

/// The errors that escaped a notice, a handler or a routine. Each is logged, and the app goes on.
class Faults {
public:
    /// Calls `step`, an operation of `who`, and reports what it throws.
    template <class Step>
    static void Guard(const std::type_info& who, Step&& step) {
        try {
            step();
        } catch (...) {
            ReportCaught(TypeName(who));
        }
    }

    /// Reports the exception that is being handled.
    static void ReportCaught(std::string_view where);
    static void Report(std::string_view where, std::string_view what);

    /// How many there have been. A drive fails on the first.
    static int Count();

    /// A type's name as it is written in the code.
    static std::string TypeName(const std::type_info& type);
};
