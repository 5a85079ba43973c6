/*
 * Turns the screen's size into a named shape and passes it on. A showing or a change of size leads
 * to `Detect`, which makes two reports: the named shape goes straight to the adapters found in the
 * scene, and the plain ratio goes out through an event. Both take their ratio from `KeyOf`, so
 * they round alike.
 */
#include "shell/spare/screen/screen_aspect_ratio_detector.h"

#include <algorithm>

#include "engine/canvas/screen.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/text/numbers.h"
#include "shell/spare/screen/screen_ratio_adapter.h"
#include "shell/spare/screen/screen_ratio_size_adapter.h"

namespace {

using enum ScreenAspectRatioDetector::AspectRatios;

struct NamedRatio {
    ScreenAspectRatioDetector::AspectRatios ratio;
    // Ratios as `KeyOf` writes them, parted by blanks. The search is for a substring, and a
    // four-character key without a blank can only match a whole entry.
    std::string_view keys;
    const char* name;
};

constexpr NamedRatio NAMED_RATIOS[] = {
    {_4BY3_, "1.33", "4:3"},
    {_3BY2_, "1.50", "3:2"},
    {_16BY10_, "1.60", "16:10"},
    {_16BY9_, "1.78", "16:9"},
    {_185BY90_, "2.00 2.05 2.06", "18.5:9"},
    {_185BY90_, "2.11 2.12 2.16 2.17 2.22", "19.5:9"},
    {_2BY3_, "0.67", "2:3"},
    {_3BY4_, "0.75", "3:4"},
    {_9BY16_, "0.56", "9:16"},
    {_10BY16_, "0.62", "10:16"},
    {_90BY185_, "0.50 0.49 0.48", "9:18.5"},
    {_90BY185_, "0.47 0.46", "9:19.5"},
};

/// Halves go to the even digit, so that 10:16, which is exactly 0.625, finds its key.
std::string KeyOf(float ratio) { return fmt::format("{:.2f}", ratio).substr(0, 4); }

}  // namespace

void ScreenAspectRatioDetector::EveryFrame() {
    if (Screen::Size() != lastSize) Detect();
}

void ScreenAspectRatioDetector::Detect() {
    // Noted first, so that `EveryFrame` does not detect again until the size differs from this
    // one.
    lastSize = Screen::Size();
    UpdateAspectRatio();
    CheckAspectRatio();
}

void ScreenAspectRatioDetector::UpdateAspectRatio() {
    Log::Info("ARATIO: {}", Screen::Aspect());
    const std::string key = KeyOf(Screen::Aspect());
    // A ratio that no row lists, such as 2.10, stays unknown, and an adapter without a value for
    // that takes its default for the orientation.
    currentAspectRatio = _UNKNOWN_;
    for (const NamedRatio& named : NAMED_RATIOS) {
        if (named.keys.find(key) == std::string_view::npos) continue;
        currentAspectRatio = named.ratio;
        Log::Info("{}", named.name);
    }
    // A square screen counts as portrait. This must be settled before the adapters are told below.
    isLandscape = Screen::Width() > Screen::Height();

    for (auto adapter : Scenes::FindAll<ScreenRatioAdapter>()) adapter->UpdatePosition(currentAspectRatio, isLandscape);
    for (auto adapter : Scenes::FindAll<ScreenRatioSizeAdapter>()) adapter->UpdateSize(currentAspectRatio, isLandscape);
}

void ScreenAspectRatioDetector::CheckAspectRatio() {
    const Vec2 size = Screen::Size();
    // Longer over shorter gives 2.22 for 1080 by 2400 as well as for 2400 by 1080. Text that does
    // not parse is sent as 0.
    AdaptResolution(Numbers::ParseFloat(KeyOf(std::max(size.x, size.y) / std::min(size.x, size.y))).value_or(0));
}
