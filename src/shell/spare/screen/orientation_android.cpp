/*
 * Sets an object's layout by the screen's orientation: a routine started at showing polls it frame
 * by frame and copies from a marker object only when it has changed. Independently of that, the
 * logo and credit texts are matched to the edition in every frame.
 */
#include "shell/spare/screen/orientation_android.h"

#include "engine/canvas/picture.h"
#include "engine/canvas/screen.h"
#include "shell/regional/edition.h"
#include "shell/spare/screen/orientation.h"

void OrientationAndroid::WhenShown() {
    const int width = Screen::Width();
    const int height = Screen::Height();
    // Whole-number division lets near misses count as 4:3: 1025 by 768 gives 256 on both sides of
    // the second test, so no routine starts.
    if (width / 3 != height / 4 && width / 4 != height / 3) StartRoutine(FollowOrientation());
}

Routine OrientationAndroid::FollowOrientation() {
    using enum E_Orientation;
    // `last` starts empty and so differs from any orientation, which makes the first pass place
    // the object at once.
    for (std::optional<E_Orientation> last;;) {
        const E_Orientation now = ScreenOrientation();
        if (now != last) TakePlaceOf(now == ORIENT_LANDSCAPE ? Landscape : Portrait);
        last = now;
        co_await NextFrame();
    }
}

void OrientationAndroid::TakePlaceOf(Ref<Object> target) {
    if (!target) return;
    if (b_reposition) object->at = target->at;
    if (b_reanchor) object->anchors = target->anchors;
    if (b_resize) object->size = Landscape->size;
    if (b_rescale) object->scale = Landscape->scale;
}

void OrientationAndroid::EveryFrame() {
    const bool chinese = Edition::IsChinese();
    if (bottomTarvelLogo) bottomTarvelLogo->image = chinese ? chineseLogo : englishLogo;
    if (powerByText_Eng) powerByText_Eng->SetActive(!chinese);
    if (powerByText_Cn) powerByText_Cn->SetActive(chinese);
}
