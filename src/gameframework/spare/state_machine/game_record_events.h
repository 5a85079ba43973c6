#pragma once

#include <vector>

#include "engine/core/component.h"
#include "gameframework/events/track_event.h"

/// The half of a state-driven game that writes its event file. It sits on the object that has the `PauseMenu`.
class GameRecordEvents : public Component {
public:
    /// The pause panel, which has a `PauseMenu` too.
    Ref<Object> pauseMenu;
    std::vector<TrackEvent> gameEvent;

    void AddEventStart(Event_Game game);
    void AddPauseEvent(Event_Game game);
    void AddResumeEvent(Event_Game game);
    void AddHelpEvent(Event_Game game);
    // Unlike those of `Game`, these two finish the file.
    void AddQuitEvent(Event_Game game);
    void AddRestartEvent(Event_Game game);

private:
    void QueueEvent(Event_Game game, TrackEventType type);
    static void ReportUsage(int event);
};
