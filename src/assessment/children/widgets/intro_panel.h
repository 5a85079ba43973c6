#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class Label;
class Picture;

namespace ChildrenAssessment {

/// The page before an exam, and the brief before them all.
class IntroPanel : public Component {
public:
    struct Bead {
        Ref<Picture> disc;
        Ref<Object> tick;
    };

    Ref<Picture> picture;
    Ref<Label> title;
    Ref<Label> subTitle1;
    Ref<Label> subTitle2;
    Ref<Label> description;
    /// One for each exam of the longer list.
    std::vector<Bead> beads;

    void Setup(const std::string& newTitle, const std::string& sub1, const std::string& sub2, const std::string& desc);
    /// Shows `count` beads, with that of `place` large and those before it ticked. Places count from 1.
    void ShowPlace(int place, int count);
};

}  // namespace ChildrenAssessment
