#pragma once

#include <cstdint>
#include <vector>

#include "gameframework/events/event_game.h"
#include "gameframework/events/track_event_type.h"

/// One thing that happened in a play, with one value or a short list of small ones.
struct TrackEvent {
    /// Milliseconds since the start of timed play.
    uint32_t c_time = 0;
    Event_Game gameType = Event_Game::NONE;
    TrackEventType c_event = TrackEventType::NIL;
    uint32_t value_1 = 0;
    /// The low bytes of the first 24 are written.
    std::vector<int16_t> multiValue;
    bool b_singleInput = false;
};
