#pragma once

#include <fmt/core.h>

#include <string>
#include <utility>

#include "engine/core/component.h"

/// Writes down the events that are bound to it: `button->clicked += {journal, &EventJournal::Note, "clicked"}`.
class EventJournal : public Component {
public:
    void Note(std::string what) { notes += (notes.empty() ? "" : ", ") + what; }
    template <class Value>
    void NoteValue(Value value) {
        Note(fmt::format("{}", value));
    }

    /// What has been noted since the last call, with commas between.
    std::string Take() { return std::exchange(notes, {}); }

private:
    std::string notes;
};
