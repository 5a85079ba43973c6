#pragma once

#include <string>

#include "engine/canvas/label.h"
#include "engine/storage/resources.h"

/// Shows a resource, as it is, on the label of its object.
class FileToText : public Component {
public:
    std::string file;

    void WhenStarted() override { Get<Label>()->text = Resources::ReadText(file).value_or(""); }
};
