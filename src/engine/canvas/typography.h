#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/math/color.h"

/// What holds for every label of the app. Labels follow a change by themselves.
class Typography {
public:
    /// A tag such as "en", "ja", "ko", "th", "zh-CN" or "zh-TW". It picks the forms of Han characters, the rules for
    /// breaking lines and the usual line height.
    static void SetLanguage(std::string tag);
    static const std::string& Language();
    /// Whether a line may end after almost any character, as in Chinese and Japanese.
    static bool BreaksAnywhere();

    /// The colours that are shown in place of those written in mark-up, by 0xRRGGBB. The written alpha stays.
    static void SetMarkupColors(std::map<uint32_t, Color> replacements);
    static Color MarkupColor(uint32_t rgb);

    /// Grows with every change.
    static int Revision();
};
