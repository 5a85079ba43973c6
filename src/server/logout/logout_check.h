#pragma once

#include "engine/core/component.h"

class CheckNotUploaded;
class Label;

/// Before a log-out, sends what exists only on the device, and warns of what could not be sent.
class LogoutCheck : public Component {
public:
    /// Nothing is left to send.
    Ref<Object> logoutPopup;
    Ref<Label> logoutText;
    /// Plays, levels, bests or recordings could not be sent.
    Ref<Object> logoutConfirmationPopup;
    /// Assessment or training records could not be sent.
    Ref<Object> logoutConfirmationPopup_Assessment;
    Ref<CheckNotUploaded> uploadChecker;

    /// What the log-out button does.
    void checkMissingUpload();
    /// The user accepts their loss.
    void continueLogOut();

private:
    Routine checkCGXFiles();
    void checkMissingGameFiles();
    void uploadedHasCompleted();
    Routine logoutCoroutine();
};
