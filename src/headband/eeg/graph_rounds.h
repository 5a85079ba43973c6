#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <vector>

/// One series of a play's time line, round by round. Until it is begun it has no round and drops what it is given.
template <class Entry>
class GraphRounds {
public:
    using Round = std::vector<Entry>;

    bool HasBegun() const { return !rounds.empty(); }
    const std::vector<Round>& All() const { return rounds; }

    /// Starts over with one empty round.
    void Begin() {
        rounds.assign(1, Round());
        current = 0;
    }

    void OpenNext() {
        if (!HasBegun()) return;
        rounds.emplace_back();
        ++current;
    }

    void Add(Entry entry) {
        if (HasBegun()) rounds[current].push_back(std::move(entry));
    }

    /// Makes a round the current one and gives a copy of it. Both 0 and 1 mean the first.
    std::optional<Round> Grab(uint32_t number) {
        size_t index = std::max(number, 1u) - 1;
        if (index >= rounds.size()) return std::nullopt;
        current = index;
        return rounds[current];
    }

private:
    std::vector<Round> rounds;
    size_t current = 0;
};
