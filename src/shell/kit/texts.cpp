/*
 * Makes labels in layers: AddParagraph calls AddText, which calls AddValue for the label and
 * Localize for its key. A text that code writes stops at AddValue, so no LocalizeText replaces it.
 */
#include "shell/kit/texts.h"

#include "engine/canvas/label.h"
#include "engine/layout/label_fit.h"
#include "shell/kit/arrangement.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/text_handler.h"

Ref<Label> AddValue(Ref<Object> parent, std::string name, std::string text, const TextStyle& style,
                    const Placement& placement) {
    auto label = AddLabel(parent, std::move(name), std::move(text), style, placement);
    // Only a side that follows the content is fitted; a label with both sides given gets no
    // LabelFit.
    if (FollowsContent(placement, 0) || FollowsContent(placement, 1)) {
        auto fit = label->object->Add<LabelFit>();
        fit->fitWidth = FollowsContent(placement, 0);
        fit->fitHeight = FollowsContent(placement, 1);
    }
    return label;
}

Ref<Label> AddText(Ref<Object> parent, std::string name, std::string key, const TextStyle& style,
                   const Placement& placement) {
    auto label = AddValue(parent, std::move(name), "", style, placement);
    Localize(label, std::move(key));
    return label;
}

Ref<Label> AddParagraph(Ref<Object> parent, std::string name, std::string key, const TextStyle& style) {
    return AddText(parent, std::move(name), std::move(key), style, {.anchors = Anchors::Across});
}

void Localize(Ref<Label> label, std::string key) {
    auto localized = label->Get<LocalizeText>();
    // A label that already has the component only gets the new key, so this can be called again at
    // will.
    if (!localized) {
        // Read before the component is added and put back afterwards, so that the style's weight
        // outlasts whatever the component sets.
        const FontWeight weight = label->weight;
        localized = label->object->Add<LocalizeText>();
        localized->overwriteFont = false;
        label->weight = weight;
        label->object->tag = TextHandler::LOCAL_TEXT_TAG;
    }
    localized->UpdateKey(key);
}
