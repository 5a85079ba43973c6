#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"

/// The offline queue: when its scene starts, sends the plays that have not reached the server, and deletes the
/// recordings that belong to none of them. Sessions that their results have left behind follow unseen.
class CheckNotUploaded : public Component {
public:
    using checkCompleted = Event<>::Binding;

    /// The first one of the app's run leaves the sending to the synchronisation after the log-in.
    static inline bool firstAccess = true;

    /// Begins a run in the place of any other and calls `delegateCheck` when that has ended.
    Run notUploadedDelegate(checkCompleted delegateCheck);
    Routine checkForNotUploaded();

    void WhenStarted() override;

private:
    Routine SendPendingPlays();
    Routine SendKeptSessions();

    Event<> uploadedCompletedDelegate;
};
