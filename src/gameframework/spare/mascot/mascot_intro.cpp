/*
 * Plays one fixed greeting of nine seconds as a routine, with pauses between the gestures and
 * texts. `mascot` has to be set before the scene starts and must last until the final `Stop`.
 */
#include "gameframework/spare/mascot/mascot_intro.h"

#include "shell/localization/localized.h"
#include "shell/mascot/mascot.h"

Routine MascotIntro::Greet() {
    co_await Seconds(3);
    mascot->Express(MascotAction::L_DOWN);
    mascot->Express(MascotAction::R_DOWN);
    mascot->Say(Localized("Mascot_Hello"));
    co_await Seconds(1);
    mascot->Express(MascotAction::L_UP);
    mascot->Express(MascotAction::R_UP);
    co_await Seconds(1);
    mascot->Express(MascotAction::T_WAVE_L);
    co_await Seconds(1);
    mascot->Express(MascotAction::B_WAVE_R);
    mascot->Say(Localized("Mascot_GetReady"));
    co_await Seconds(3);
    mascot->Stop();
}
