#pragma once

#include <map>
#include <string>

#include "engine/core/component.h"

/// Shows the two first-run guides to a user who has not played yet, and remembers for each user which they have seen.
/// With the setting "first_run_guides" off, it shows nothing.
class CheckFirstTime : public Component {
public:
    /// The overlays about the app and about the headband.
    Ref<Object> vennora_Guide;
    Ref<Object> pulvexBand_Guide;

    int numGamesPlayed = 0;
    /// By e-mail address, a bit for each guide that has been shown.
    std::map<std::string, int> firstTimerPlayers;

    /// Reads the two counters above.
    void grabNumGamesPlayed();
    /// Goes by the counters as they were last read.
    void checkForVennora_Guide();
    /// Reads the counters first.
    void checkForPulvexBand_Guide();
    /// Checks nothing and leaves no mark.
    void ShowVennoraGuide();
    /// After a synchronisation: shows that guide to a user without plays.
    void GreetAfterSynchronising(bool isComplete);

private:
    void ShowOnce(Ref<Object> guide, int bit);
};
