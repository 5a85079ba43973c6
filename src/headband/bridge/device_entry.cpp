/*
 * Takes apart the plug-in's device texts by position: the name fills a fixed width and the address
 * begins after one blank. A strength is found from the end, at the last blank.
 */
#include "headband/bridge/device_entry.h"

#include <algorithm>

#include "engine/text/numbers.h"
#include "engine/text/strings.h"

namespace {

constexpr int NAME_LENGTH = 16;
// Index 16 holds the blank, so the address begins at index 17.
constexpr int ADDRESS_START = NAME_LENGTH + 1;
constexpr int LONGEST_ENTRY = 96;
constexpr int SHOWN_ID_LENGTH = 8;

}  // namespace

bool DeviceEntry::IsHeadband(const std::string& entry) {
    return Strings::Contains(entry, "Tarvel") || Strings::Contains(entry, "TARVEL");
}

bool DeviceEntry::IsWellFormed(const std::string& entry) {
    int length = Strings::Length(entry);
    // A length from 18 to 96 passes, which leaves the address at least one character.
    return length > ADDRESS_START && length <= LONGEST_ENTRY;
}

std::string DeviceEntry::Name(const std::string& entry) { return Strings::Slice(entry, 0, NAME_LENGTH); }

std::string DeviceEntry::Address(const std::string& entry) {
    return Strings::Trim(Strings::Slice(entry, ADDRESS_START, LONGEST_ENTRY));
}

std::string DeviceEntry::WithoutStrength(const std::string& scanEntry) {
    size_t blank = scanEntry.rfind(' ');
    return blank == std::string::npos ? "" : scanEntry.substr(0, blank);
}

std::optional<float> DeviceEntry::Strength(const std::string& scanEntry) {
    return Numbers::ParseFloat(scanEntry.substr(WithoutStrength(scanEntry).size()));
}

std::string DeviceEntry::ShortId(const std::string& mcuId) {
    const std::string id = Strings::Trim(mcuId);
    // An id of 12 characters is cut from index 4; one shorter than eight is cut from 0, not from a
    // negative index.
    return Strings::Slice(id, std::max(Strings::Length(id) - SHOWN_ID_LENGTH, 0), SHOWN_ID_LENGTH);
}
