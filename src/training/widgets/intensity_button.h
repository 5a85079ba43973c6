#pragma once

#include "engine/core/component.h"

class Label;
struct TrainingProgramme;

/// The bead of one intensity, with the length of its programme below it.
class IntensityButton : public Component {
public:
    Ref<Label> days;
    Ref<Label> gamesPerDay;

    /// Without a programme it is disabled.
    void Offer(const TrainingProgramme* programme, bool isPicked);
};
