#include "games/traffic/twinvo/tasks/game_twinvo_stroop.h"

#include "engine/core/chance.h"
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
    distractor = Difficulty > COLOR_THRESHOLD;

    Prompt->Ask(deal.asksMeaning ? "Stroop_Meaning" : "Stroop_Color");
    MatchText->text = Localized(INKS[deal.word].key);
    // No rim here, whose white could be taken for the letters' colour.
    MatchText->color = INKS[deal.ink].color;
    sheet->color = TaskColors::IsDark(MatchText->color) ? Palette::White : TaskColors::Paper;
    const std::vector<int> inks = Chance::Order(Inks::COUNT);
    for (size_t i = 0; i < keys.size(); ++i) {
        keys[i]->word->text = Localized(INKS[deal.choices[i]].key);
        if (distractor) keys[i]->SetInk(INKS[inks[i]].color);
    }
}

void Game_Twinvo_Stroop::AddEndTaskEvent() { gameScript->AddEvent(TrackEventType::STROOP_DISTRACTOR, distractor); }
