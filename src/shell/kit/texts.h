#pragma once

#include <string>

#include "engine/core/object.h"
#include "shell/kit/type_style.h"

class Label;

/// The text of a key, kept in the present language by a `LocalizeText`. With a width of 0 it is as wide as its text,
/// with a height of 0 as high, unless its anchors stretch it.
Ref<Label> AddText(Ref<Object> parent, std::string name, std::string key, const TextStyle& style = TypeStyle::Body,
                   const Placement& placement = {});
/// The same for a text that code writes: a number, a name.
Ref<Label> AddValue(Ref<Object> parent, std::string name, std::string text, const TextStyle& style = TypeStyle::Body,
                    const Placement& placement = {});
/// A text for a column that stretches its children: it wraps at the column's width and is as high as it needs.
Ref<Label> AddParagraph(Ref<Object> parent, std::string name, std::string key,
                        const TextStyle& style = TypeStyle::Body.Left());

/// Makes a label show the text of a key from now on.
void Localize(Ref<Label> label, std::string key);
