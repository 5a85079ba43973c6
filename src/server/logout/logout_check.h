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
    /// Hidden; takes all touches until one of these pop-ups comes.
    Ref<Object> blocker;

    /// What the log-out button does.
    void checkMissingUpload();
    /// The user accepts their loss.
    void continueLogOut();
    bool IsChecking() const { return step.IsRunning(); }

    void EveryFrame() override { blocker->SetActive(IsChecking()); }

private:
    Routine checkCGXFiles();
    void checkMissingGameFiles();
    void uploadedHasCompleted();
    Routine logoutCoroutine();
    /// Says in the last question what a log-out means for that user.
    Routine ExplainLogOut();

    /// The one of the steps above that is under way.
    Run step;
};
