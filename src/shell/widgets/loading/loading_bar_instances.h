#pragma once

#include "engine/core/component.h"

class AnalyticsLoadingBar;
class Picture;

/// What the main menu shows during a synchronisation.
class loadingBarInstances : public Component {
public:
    /// Its object is hidden at first.
    Ref<AnalyticsLoadingBar> checkSyncLoadingBar;
    /// Takes all touches while it is shown and enabled. At first it is not enabled.
    Ref<Picture> stopInput;

    bool StopsInput() const;
    /// From 0 on it shows the bar and the spinner and takes all touches, until `End`.
    void ShowProgress(float share);
    void End();

private:
    void Begin();
};

/// Adds "LoadingBars", with the spinner, in front of what the parent holds.
Ref<loadingBarInstances> AddLoadingBars(Ref<Object> parent);
