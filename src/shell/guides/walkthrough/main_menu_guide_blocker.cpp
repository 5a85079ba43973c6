/*
 * Blinks one object by switching its opacity between full and none every half second, while the
 * others stay steady. Six blinks are twelve halves, ending on a dark one.
 */
#include "shell/guides/walkthrough/main_menu_guide_blocker.h"

#include "engine/canvas/opacity_group.h"

Routine MainMenuGuideBlocker::BlinkBlocker(int times) {
    SetPartsActive(true);
    for (int half = 0; half < 2 * times; ++half) {
        BlockertoBlink->Get<OpacityGroup>()->alpha = half % 2 == 0 ? 1 : 0;
        co_await Seconds(0.5f);
    }
    SetPartsActive(false);
}

void MainMenuGuideBlocker::SetPartsActive(bool active) {
    BlockertoBlink->SetActive(active);
    for (const auto& still : BlockertoStill) still->SetActive(active);
}
