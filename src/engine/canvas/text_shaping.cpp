/*
 * Turns marked text into a Pango layout of one fixed font size, with the app's fonts, the mark-up
 * and some rules against ugly line breaks. `ShapeText` picks the fonts by language, then passes
 * one attribute list from helper to helper. Each adds attributes over byte ranges of the plain
 * text, and the layout gets the list once it is complete. The caller owns the layout that comes
 * back.
 */
#include "engine/canvas/text_shaping.h"

#include <pango/pangocairo.h>

#include <algorithm>

#include "engine/canvas/marked_text.h"
#include "engine/canvas/text_line.h"
#include "engine/canvas/typography.h"
#include "engine/math/maths.h"
#include "engine/text/strings.h"

namespace {

/// What differs between languages. The first whose tag begins the language's holds.
struct Script {
    std::string_view tag;
    const char* hanFont;
    float lineHeight;
};

// The order matters: "zh-TW" has to stand before "zh", which would catch it too, while "zh-CN"
// passes it by and takes "zh". `ScriptOf` dereferences what it finds without a check, so the table
// must end with an entry that suits any language.
constexpr Script SCRIPTS[] = {
    {"ja", "Noto Sans CJK JP", 1.5f}, {"ko", "Noto Sans CJK KR", 1.5f}, {"zh-TW", "Noto Sans CJK TC", 1.5f},
    {"zh", "Noto Sans CJK SC", 1.5f}, {"th", "Noto Sans CJK SC", 1.5f}, {"", "Noto Sans CJK SC", 1.4f},
};

// Indexed by the value of `FontWeight`, so it must keep the order of that enum.
constexpr PangoWeight WEIGHTS[] = {PANGO_WEIGHT_LIGHT, PANGO_WEIGHT_NORMAL, PANGO_WEIGHT_BOLD};

/// Noto Sans has these too, but narrow and on the base line.
constexpr std::u32string_view FULL_WIDTH_MARKS = U"“”…";

constexpr int LONGEST_KOREAN_WORD = 12;
constexpr int LONGEST_KATAKANA_WORD = 8;

const Script& ScriptOf(std::string_view language) {
    return *std::ranges::find_if(SCRIPTS, [&](const Script& one) { return language.starts_with(one.tag); });
}

// Kana tell that a text is Japanese, whatever the app's language is.
const char* HanFontFor(const std::string& text) {
    // The first kana decides. A text of Han characters alone, such as "東京", runs through to the
    // font of the app's language.
    for (const char* at = text.c_str(); *at; at = g_utf8_next_char(at)) {
        GUnicodeScript script = g_unichar_get_script(g_utf8_get_char(at));
        if (script == G_UNICODE_SCRIPT_HIRAGANA || script == G_UNICODE_SCRIPT_KATAKANA) return ScriptOf("ja").hanFont;
    }
    return ScriptOf(Typography::Language()).hanFont;
}

// Hinting and rounding would fit glyphs and advances to whole pixels at the shaping size, and the
// error would show once the text is scaled. The context keeps its own copy of the options, so they
// can be destroyed here.
PangoContext* NewContext() {
    PangoContext* context = pango_font_map_create_context(pango_cairo_font_map_get_default());
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(context, options);
    cairo_font_options_destroy(options);
    pango_context_set_round_glyph_positions(context, false);
    return context;
}

// Places are bytes, not characters, and `end` is the first byte past the range. The list takes
// ownership of the attribute, so each one can be inserted only once.
void Insert(PangoAttrList* list, PangoAttribute* attribute, size_t begin, size_t end) {
    attribute->start_index = static_cast<guint>(begin);
    attribute->end_index = static_cast<guint>(end);
    pango_attr_list_insert(list, attribute);
}

void InsertSpan(PangoAttrList* list, const MarkedText::Span& span, float fontSize) {
    auto add = [&](PangoAttribute* attribute) { Insert(list, attribute, span.begin, span.end); };
    // Clamped first, since a share above 1 would overflow the 16 bits.
    auto part = [](float share) { return static_cast<guint16>(Clamp01(share) * G_MAXUINT16); };
    if (span.bold) add(pango_attr_weight_new(PANGO_WEIGHT_BOLD));
    // A size in the mark-up counts in the label's units and must be carried over to the shaping
    // size: 18 in a label of 36 becomes half of `TextLine::FONT_SIZE`, that is 32 units.
    if (span.italic) add(pango_attr_style_new(PANGO_STYLE_ITALIC));
    if (span.size)
        add(pango_attr_size_new_absolute(Truncate(*span.size / fontSize * TextLine::FONT_SIZE * PANGO_SCALE)));
    if (span.color) {
        add(pango_attr_foreground_new(part(span.color->r), part(span.color->g), part(span.color->b)));
        add(pango_attr_foreground_alpha_new(part(span.color->a)));
    }
}

void TakeFullWidthMarks(PangoAttrList* list, const std::string& text, const char* hanFont) {
    for (const char* at = text.c_str(); *at; at = g_utf8_next_char(at)) {
        // The family list tries Noto Sans first and would find these marks there, so each gets the
        // Han font by name.
        if (FULL_WIDTH_MARKS.find(g_utf8_get_char(at)) == std::u32string_view::npos) continue;
        Insert(list, pango_attr_family_new(hanFont), at - text.c_str(), g_utf8_next_char(at) - text.c_str());
    }
}

// No line ends or begins with the single letter of "e-mail" or "van-e".
void KeepSingleLettersJoined(PangoAttrList* list, const std::string& text) {
    const std::u32string letters = Strings::CodePoints(text);
    // At the first letters `hyphen - 1` and `hyphen - 2` wrap round to huge numbers, which the
    // check against the size turns into "no letter".
    auto isLetter = [&](size_t at) { return at < letters.size() && g_unichar_isalnum(letters[at]); };
    for (size_t hyphen = letters.find('-'); hyphen != letters.npos; hyphen = letters.find('-', hyphen + 1)) {
        if (!isLetter(hyphen - 1) || !isLetter(hyphen + 1)) continue;
        // With two letters or more on both sides, as in "well-known", the break stays allowed. In
        // "e-mail" nothing stands two places before the hyphen, so the hyphen and the "m" are
        // joined.
        if (isLetter(hyphen - 2) && isLetter(hyphen + 2)) continue;
        const char* at = g_utf8_offset_to_pointer(text.c_str(), static_cast<long>(hyphen));
        Insert(list, pango_attr_allow_breaks_new(false), at - text.c_str(), g_utf8_next_char(at + 1) - text.c_str());
    }
}

/// A run of more letters than that is no single word, and may be broken.
void KeepWordWhole(PangoAttrList* list, const std::string& text, const char* word, const char* end, int longest) {
    // Counted in characters, not bytes: 12 Korean syllables take 36 bytes and are still kept
    // whole, while 13 may be broken.
    if (g_utf8_pointer_to_offset(word, end) > longest) return;
    Insert(list, pango_attr_allow_breaks_new(false), word - text.c_str(), end - text.c_str());
}

// Unicode allows a break between any two Korean syllables, but readers expect whole words.
void KeepKoreanWordsWhole(PangoAttrList* list, const std::string& text) {
    auto isHangul = [](const char* at) { return g_unichar_get_script(g_utf8_get_char(at)) == G_UNICODE_SCRIPT_HANGUL; };
    for (const char* word = text.c_str(); *word;) {
        const char* end = word;
        bool korean = false;
        // One Hangul syllable makes all that stands between two blanks a Korean word, with its
        // digits and punctuation.
        for (; *end && !g_ascii_isspace(*end); end = g_utf8_next_char(end)) korean = korean || isHangul(end);
        if (korean) KeepWordWhole(list, text, word, end, LONGEST_KOREAN_WORD);
        word = *end ? end + 1 : end;
    }
}

// Unicode allows a break within a Japanese loan word, too, but in halves it is hard to read.
void KeepKatakanaWordsWhole(PangoAttrList* list, const std::string& text) {
    auto isKatakana = [](const char* at) {
        const gunichar letter = g_utf8_get_char(at);
        // The middle dot lies within this range but parts one word from the next. The zero that
        // ends the text lies outside it, which stops the loop below.
        return letter >= U'ァ' && letter <= U'ー' && letter != U'・';
    };
    for (const char* word = text.c_str(); *word;) {
        const char* end = word;
        while (isKatakana(end)) end = g_utf8_next_char(end);
        if (end != word) KeepWordWhole(list, text, word, end, LONGEST_KATAKANA_WORD);
        word = *end ? g_utf8_next_char(end) : end;
    }
}

}  // namespace

PangoLayout* ShapeText(const MarkedText& text, FontWeight weight, float fontSize) {
    // Made at the first call and shared by all later layouts.
    static PangoContext* context = NewContext();
    PangoLayout* layout = pango_layout_new(context);
    // Breaks between words, and within one only if it is too wide for a line by itself.
    pango_layout_set_wrap(layout, PANGO_WRAP_WORD_CHAR);
    pango_layout_set_auto_dir(layout, false);
    pango_layout_set_text(layout, text.plain.c_str(), -1);

    g_autoptr(PangoFontDescription) font = pango_font_description_new();
    const char* hanFont = HanFontFor(text.plain);
    // Pango takes each character from the first of these that has it, so the Han font serves only
    // what the others lack.
    std::string families = std::string("Noto Sans,Noto Sans Thai,") + hanFont;
    pango_font_description_set_family(font, families.c_str());
    pango_font_description_set_weight(font, WEIGHTS[static_cast<int>(weight)]);
    pango_font_description_set_absolute_size(font, TextLine::FONT_SIZE * PANGO_SCALE);
    pango_layout_set_font_description(layout, font);

    g_autoptr(PangoAttrList) attributes = pango_attr_list_new();
    PangoLanguage* language = pango_language_from_string(Typography::Language().c_str());
    pango_attr_list_insert(attributes, pango_attr_language_new(language));
    pango_attr_list_insert(attributes, pango_attr_insert_hyphens_new(false));
    for (const MarkedText::Span& span : text.spans) InsertSpan(attributes, span, fontSize);
    if (Typography::BreaksAnywhere()) TakeFullWidthMarks(attributes, text.plain, hanFont);
    KeepSingleLettersJoined(attributes, text.plain);
    KeepKoreanWordsWhole(attributes, text.plain);
    KeepKatakanaWordsWhole(attributes, text.plain);
    pango_layout_set_attributes(layout, attributes);
    return layout;
}

float UsualLineHeight() { return ScriptOf(Typography::Language()).lineHeight; }
