/*
 * Shows a colour word printed in some ink and asks either for the word's meaning or for the ink.
 * The deal holds indices into one table of names and colours, from which the question and the
 * three answers are filled. On harder tasks the answer words get inks as well.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_stroop.h"

#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/rules/inks.h"
#include "games/traffic/twinvo/rules/three_choices.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

struct NamedInk {
    const char* key;
    Color color;
};

// The deal's word, ink and choices index this table, so its order has to agree with the rules that
// deal them.
constexpr NamedInk INKS[Inks::COUNT] = {{"BLACK", TaskColors::Black},   {"WHITE", TaskColors::White},
                                        {"RED", TaskColors::Red},       {"ORANGE", TaskColors::Orange},
                                        {"YELLOW", TaskColors::Yellow}, {"GREEN", TaskColors::Green},
                                        {"BLUE", TaskColors::Blue},     {"PURPLE", TaskColors::Purple}};

}  // namespace

void Game_Twinvo_Stroop::Furnish() {
    sheet = AddSheet(object);
    MatchText = AddWord(sheet->object, 132, Filling(Margins::All(Measure::GAP)));
    AddThreeKeys(48);
}

void Game_Twinvo_Stroop::InitTask(int Difficulty) {
    const ColorQuestion deal = ColorQuestion::Deal();
    Answer = deal.Answer;
    // Difficulty 8 still leaves the keys plain; 9 inks them.
    distractor = Difficulty > COLOR_THRESHOLD;

    Prompt->Ask(deal.asksMeaning ? "Stroop_Meaning" : "Stroop_Color");
    MatchText->text = Localized(INKS[deal.word].key);
    MatchText->color = INKS[deal.ink].color;
    sheet->color = TaskColors::PaperFor(MatchText->color);

    std::vector<Color> inks;
    for (const NamedInk& ink : INKS) inks.push_back(ink.color);
    // Returns only the dark or only the light inks, four of each in this table, which is enough
    // for the three keys.
    inks = TaskColors::DrawInks(inks);
    for (size_t i = 0; i < keys.size(); ++i) {
        keys[i]->word->text = Localized(INKS[deal.choices[i]].key);
        if (distractor) keys[i]->SetInk(inks[i]);
    }
}

void Game_Twinvo_Stroop::AddEndTaskEvent() { gameScript->AddEvent(TrackEventType::STROOP_DISTRACTOR, distractor); }
