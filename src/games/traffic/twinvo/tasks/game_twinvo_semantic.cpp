/*
 * Shows words of which one does not belong, on keys that the choice base judges. Furnish makes
 * hidden keys for the largest deal, and InitTask fills and shows as many as there are words. Above
 * a difficulty threshold the words are also coloured as a distraction.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_semantic.h"

#include "engine/core/chance.h"
#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/rules/odd_one_out.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/localization/localized.h"

void Game_Twinvo_Semantic::Furnish() {
    for (int i = 0; i < OddWords::MAX_WORDS; ++i) AddKey(object, 60, {.size = {560, 112}, .active = false});
}

void Game_Twinvo_Semantic::InitTask(int Difficulty) {
    const OddWords deal = OddWords::Deal(Difficulty);
    Answer = deal.Answer;
    NumWords = static_cast<int>(deal.keys.size());
    // Added up and not set, as the number of words can differ between the tasks of a level.
    gameScript->load.word_amt += NumWords;

    inked = Difficulty > COLOR_THRESHOLD;
    Prompt->Ask(inked ? "Twinvo_OddInkedWord" : "Twinvo_OddWord");
    for (int i = 0; i < NumWords; ++i) {
        keys[i]->word->text = Localized(deal.keys[i]);
        keys[i]->object->at = yOffset + 136.0f * PlaceInRows(i, NumWords, NumWords);
        keys[i]->object->Show();
    }
    if (inked) InkWords();
}

void Game_Twinvo_Semantic::InkWords() {
    const std::vector<Color> Colors =
        TaskColors::DrawInks({TaskColors::White, TaskColors::Red, TaskColors::Orange, TaskColors::Yellow,
                              TaskColors::Green, TaskColors::Blue, TaskColors::Magenta});
    // Drawn independently of `Answer`, so the odd colour gives no hint; it may fall on the right
    // word by chance.
    const int singledOut = Chance::Below(NumWords);
    // The comparison serves as the index: the singled out word gets colour 1, the rest share
    // colour 0. DrawInks must thus return at least two.
    for (int i = 0; i < NumWords; ++i) keys[i]->SetInk(Colors[i == singledOut]);
}

void Game_Twinvo_Semantic::AddEndTaskEvent() {
    gameScript->AddEvent(TrackEventType::SEMANTIC_AMT, NumWords);
    gameScript->AddEvent(TrackEventType::SEMANTIC_MAXAMT, OddWords::MAX_WORDS);
    gameScript->AddEvent(TrackEventType::SEMANTIC_FACTOR, inked);
}
