/*
 * Cuts a message into pieces at each ">" and turns them into numbers. The pieces are views into
 * the caller's text, so nothing is copied. Faults are logged under the message's name, and the
 * caller decides what to do with the rest.
 */
#include "headband/eeg/eeg_message.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/core/log.h"
#include "engine/text/numbers.h"

EEGMessage::EEGMessage(std::string_view messageName, std::string_view text) : name(messageName) {
    // The `<=` lets an empty piece follow a final ">", and gives even an empty text one piece.
    // ReadLeniently relies on that when it calls back().
    for (size_t start = 0; start <= text.size();) {
        size_t end = std::min(text.find('>', start), text.size());
        std::string_view piece = text.substr(start, end - start);
        if (piece.find('<') != std::string_view::npos) piece.remove_prefix(1);
        pieces.push_back(piece);
        start = end + 1;
    }
}

std::optional<float> EEGMessage::Decimal(std::string_view piece) {
    std::optional<float> value = Numbers::ParseFloat(piece);
    return value && std::isfinite(*value) ? value : std::nullopt;
}

std::optional<float> EEGMessage::Sample(std::string_view piece) {
    constexpr int RANGE = 4096;
    uint16_t bits = 0;
    auto [end, error] = std::from_chars(piece.begin(), piece.end(), bits, 16);
    // The whole piece must be digits, and a value beyond 16 bits is refused too.
    if (error != std::errc() || end != piece.end()) return std::nullopt;
    // The upper half of the range stands for negative samples: FFF is 4095 and becomes -1, while
    // 7FF stays 2047.
    return static_cast<float>(bits > RANGE / 2 ? bits - RANGE : bits);
}

bool EEGMessage::IsTooShortFor(std::span<float> buffer, float fill) const {
    if (pieces.size() >= buffer.size()) return false;
    std::ranges::fill(buffer, fill);
    Complain("is cut off");
    return true;
}

std::vector<std::optional<float>> EEGMessage::ReadLeniently(size_t fewest, size_t most) const {
    std::vector<std::optional<float>> values;
    for (std::string_view piece : pieces) values.push_back(Decimal(piece));
    if (pieces.back().empty()) values.pop_back();

    if (values.size() < fewest) {
        Complain("is cut off");
    } else if (values.size() > most) {
        Complain("is too long");
    } else if (std::ranges::any_of(values, [](const auto& value) { return !value; })) {
        Complain("holds a value that is no number");
    }
    // A complaint does not hold the values back, so callers must check how many there are and
    // which are readable.
    return values;
}

void EEGMessage::Complain(std::string_view fault) const { Log::Warning("The headband's message {} {}", name, fault); }
