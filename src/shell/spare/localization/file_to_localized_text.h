#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "shell/localization/language.h"

class Label;

/// Fills labels with a long text, such as a policy, that has a file for each language.
class FileToLocalizedText : public Component {
public:
    /// Resources in the order of `Language`. A language beyond them takes the first.
    std::vector<std::string> file;
    /// Of the paragraphs.
    FontType fontType = FontType::Normal;
    std::vector<Ref<Label>> texts;
    /// Its first character cuts the text into a paragraph for each label. Without one the first label shows it all.
    std::string delimiter;

    void UpdateText();

    void WhenCreated() override;
    void WhenShown() override { UpdateText(); }

private:
    void Fill(size_t index, std::string text);

    std::vector<float> initialFontSize;
};
