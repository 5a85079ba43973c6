#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class Picture;

/// A bar that fills while something loads, with perhaps a text, and the objects that come or go when it has ended.
class AnalyticsLoadingBar : public Component {
public:
    struct multiMisc {
        Ref<Object> misc;
        bool toShow = false;
    };

    /// The next bar that is created has nothing to wait for.
    static inline bool noInternet = false;

    Ref<Picture> loadingBar;
    Ref<Picture> loadingBarEmpty;
    /// Optional: has a label on it or below it.
    Ref<Object> showText;
    std::vector<multiMisc> aftermath;

    void enable() { SetPartsActive(true); }
    void disable() { SetPartsActive(false); }
    void setLoadingAmount(float current, float total, bool loadedFinish);
    /// The bar is invisible until this object is shown anew.
    void loadFinish() { SetAlpha(0); }
    /// Shows or hides the objects of `aftermath`, or only that one.
    void setActiveMisc(bool specificMisc, int miscArrayNum);
    void changeText(const std::string& textIn);

    void WhenCreated() override;
    void WhenShown() override { SetAlpha(1); }

private:
    void SetPartsActive(bool active);
    void SetAlpha(float alpha);
};
