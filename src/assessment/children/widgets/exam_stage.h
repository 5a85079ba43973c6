#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Graphic;
class Label;
class Picture;

namespace ChildrenAssessment {

class ImageBarTimer;

/// The dark card on which things to remember appear one after another.
class ExamStage : public Component {
public:
    /// A stage has one of the two.
    Ref<Label> rememberText;
    Ref<Picture> rememberImage;
    Ref<ImageBarTimer> rememberTimer;
    /// Stands below the card, for a task that takes longer to read than its notice stays.
    Ref<Label> reminder;
    /// Seconds for which each item is in full view.
    float rememberTime = 3;

    /// The items are texts, or the resources of pictures.
    Routine Flash(std::vector<std::string> items);

private:
    Routine Blend(Ref<Graphic> item, Color target);
};

}  // namespace ChildrenAssessment
