/*
 * Shows what one intensity offers; without a programme both labels are emptied, so that the
 * figures of an earlier offer do not stay.
 */
#include "training/widgets/intensity_button.h"

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "shell/kit/button_look.h"
#include "shell/localization/localized.h"
#include "training/training_programme.h"

void IntensityButton::Offer(const TrainingProgramme* programme, bool isPicked) {
    Get<Button>()->interactable = programme != nullptr;
    Get<ButtonLook>()->SetColors(isPicked ? ButtonColors::Open : ButtonColors::Light);
    days->text = programme ? Localized("Training_Days", std::to_string(programme->Days())) : "";
    // The first day's number of games stands for the whole programme.
    gamesPerDay->text = programme ? Localized("Training_GamesPerDay", std::to_string(programme->GamesOn(0))) : "";
}
