#include "shell/widgets/loading/analytics_loading_bar.h"

#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/math/maths.h"

void AnalyticsLoadingBar::WhenCreated() {
    loadingBar->fill = Picture::Fill::LeftToRight;
    loadingBar->fillAmount = 0;
    if (!std::exchange(noInternet, false)) return;
    setActiveMisc(false, 0);
    disable();
}

void AnalyticsLoadingBar::setLoadingAmount(float current, float total, bool loadedFinish) {
    if (loadedFinish) return loadFinish();
    loadingBar->fillAmount = Clamp01(Ratio(current, total));
}

void AnalyticsLoadingBar::setActiveMisc(bool specificMisc, int miscArrayNum) {
    for (int i = 0; i < std::ssize(aftermath); ++i) {
        if (!specificMisc || i == miscArrayNum) aftermath[i].misc->SetActive(aftermath[i].toShow);
    }
}

void AnalyticsLoadingBar::changeText(const std::string& textIn) { showText->GetBelow<Label>()->text = textIn; }

void AnalyticsLoadingBar::SetPartsActive(bool active) {
    loadingBar->object->SetActive(active);
    loadingBarEmpty->object->SetActive(active);
    if (showText) showText->SetActive(active);
}

void AnalyticsLoadingBar::SetAlpha(float alpha) { loadingBar->color.a = loadingBarEmpty->color.a = alpha; }
