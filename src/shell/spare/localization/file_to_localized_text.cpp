/*
 * Loads the present language's text and deals its paragraphs out to the labels. WhenCreated must
 * come before UpdateText, because Fill needs the sizes recorded there.
 */
#include "shell/spare/localization/file_to_localized_text.h"

#include "engine/canvas/label.h"
#include "engine/core/log.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"
#include "shell/localization/text_handler.h"
#include "shell/spare/localization/font_size_adjuster.h"

void FileToLocalizedText::WhenCreated() {
    for (Ref<Label> label : texts) initialFontSize.push_back(label->fontSize);
}

void FileToLocalizedText::UpdateText() {
    const size_t language = IndexOf(TextHandler::prefLanguage);
    const std::string source = Resources::ReadText(file.at(language < file.size() ? language : 0)).value_or("");
    // The file spells a line break as a backslash and an n. Replacing them before the split lets a
    // line break serve as the delimiter too.
    const std::string text = Strings::ReplaceAll(source, "\\n", "\n");
    if (delimiter.empty()) return Fill(0, text);

    const std::vector<std::string> paragraphs = Strings::Split(text, Strings::Slice(delimiter, 0, 1));
    // Three labels need exactly three paragraphs; otherwise every label keeps what it had.
    if (paragraphs.size() != texts.size())
        return Log::Warning("FileToLocalizedText: Not enough paragraphs in text file!");
    for (size_t i = 0; i < texts.size(); ++i) {
        texts[i]->weight = TextHandler::GetLocalizedFont(fontType);
        Fill(i, paragraphs[i]);
    }
}

void FileToLocalizedText::Fill(size_t index, std::string text) {
    texts.at(index)->text = std::move(text);
    // Starts from the recorded size, so repeated updates do not add up.
    texts[index]->fontSize = FontSizeAdjuster::Adjusted(initialFontSize.at(index));
}
