/*
 * Counts and logs errors, and makes type names readable for those reports.
 */
#include "engine/core/faults.h"

#include <cxxabi.h>

#include <atomic>
#include <cstdlib>
#include <exception>
#include <memory>

#include "engine/core/log.h"

namespace {

std::atomic<int> count = 0;

}  // namespace

void Faults::ReportCaught(std::string_view where) {
    try {
        // Throws the current exception again to learn its type, so this must run inside a catch
        // block; elsewhere it would end the program.
        throw;
    } catch (const std::exception& error) {
        Report(where, error.what());
    } catch (...) {
        Report(where, "unknown error");
    }
}

void Faults::Report(std::string_view where, std::string_view what) {
    ++count;
    Log::Error("Fault in {}: {}", where, what);
}

int Faults::Count() { return count; }

std::string Faults::TypeName(const std::type_info& type) {
    // The demangled name is allocated with malloc, hence `free`; on failure it is null and the raw
    // name serves.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : type.name();
}
