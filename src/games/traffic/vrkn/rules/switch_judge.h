#pragma once

/// Counts the taps on lights, and those that were useless. A period runs from a tap to the next that leaves a light in
/// the other state; it was useless if no car moved into a junction and nobody was at a crossing meanwhile.
class SwitchJudge {
public:
    int i_ClickedCounter = 0;
    int i_UselessClicks = 0;

    void Click(bool currentLight) {
        if (i_ClickedCounter++ == 0) b_PrevLight = !currentLight;
        b_CurrLight = currentLight;
    }

    /// Once a frame.
    void CheckPreviousChangeUsefulness(bool hasTraffic) {
        if (i_ClickedCounter == 0) return;
        if (b_CurrLight != b_PrevLight) {
            wasUseful |= hasTraffic;
            return;
        }
        if (!wasUseful) ++i_UselessClicks;
        b_PrevLight = !b_CurrLight;
        wasUseful = false;
    }

private:
    bool b_PrevLight = false;
    bool b_CurrLight = false;
    bool wasUseful = false;
};
