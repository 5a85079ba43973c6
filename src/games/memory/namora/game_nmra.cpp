/*
 * Runs a memory game in which people introduce themselves and the player then matches names and
 * faces to them. PlayLevel goes through the rounds, and PlayRound seats each speaker through
 * Introduce, empties the slots and calls Ask for names and, if more was told, for faces. Ask then
 * waits on numAnswered, which Give raises when a drop or a tap delivers an option. The input
 * handlers and the routines share phase, picked and questions, whose two lists turn slots and
 * options into positions in party.people. InitGame has to run before each round, since it deals
 * the party and opens its tally.
 */
#include "games/memory/namora/game_nmra.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/text/strings.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/place_in_row.h"
#include "gameframework/people/distinct_looks.h"
#include "gameframework/sounds/game_sounds.h"
#include "games/memory/namora/namora_row.h"
#include "games/memory/namora/stage/backdrop.h"
#include "games/memory/namora/stage/game_nmra_answer_character.h"
#include "games/memory/namora/stage/game_nmra_answer_item.h"
#include "games/memory/namora/stage/person_speech.h"
#include "shell/localization/localized.h"

namespace {

constexpr float OPTION_PITCH = 336;
/// What has been said or answered stays so long, and so long the room is empty before the questions.
constexpr float DELAY_DURATION = 2;
constexpr float SHOW_DURATION = 2;

/// One of the texts `key` + 1 to `key` + `count`, with `word` for its "@".
std::string AnyLine(const char* key, int count, const std::string& word = "") {
    return Localized(key + std::to_string(Chance::Between(1, count + 1)), word);
}

/// The job and the country, as far as the party tells them, a line each.
std::vector<std::string> ItemsOf(const Party::Person& person, int extraItems) {
    // The items are bits, so 3 gives the job line and then the country line, 1 the job alone, and
    // 0 an empty list.
    std::vector<std::string> lines;
    if (extraItems & Party::JOB) lines.push_back("<size=42><color=#C8225F>" + person.Job() + "</color></size>");
    if (extraItems & Party::COUNTRY) lines.push_back("<size=42><color=#22883A>" + person.Country() + "</color></size>");
    return lines;
}

// With both extras the text has three lines, name first; with none it is the bare name.
std::string ProfileOf(const Party::Person& person, int extraItems) {
    std::vector<std::string> lines = ItemsOf(person, extraItems);
    lines.insert(lines.begin(), person.Name());
    return Strings::Join(lines, "\n");
}

}  // namespace

// Sets up round 1 already here, which is why PlayLevel calls InitGame from round 2 on.
void Game_NMRA::PrepareLevel() {
    Input::SetMultiTouch(false);
    InitGame();
}

Routine Game_NMRA::PlayLevel() {
    for (; displayRound <= MAX_ROUND(); ++displayRound) {
        // A second InitGame in round 1 would deal another party and leave an unplayed tally in
        // rounds, which the scores average over.
        if (displayRound > 1) InitGame();
        QueueEvent(TrackEventType::NUMOFPERSON, party.Count());
        Run announcement = StartRoutine(AnnounceRound(displayRound));
        co_await announcement;
        QueueEvent(TrackEventType::ROUNDNUM, displayRound);
        QueueEvent(TrackEventType::ROUNDSTART);
        MarkRound(displayRound);

        Run round = StartRoutine(PlayRound());
        co_await round;
        Run verdict = StartRoutine(AnnounceRoundEnd(rounds.back().IsPerfect()));
        co_await verdict;
    }
}

void Game_NMRA::InitGame() {
    using enum NamoraRow::Column;
    // Each round has two rows and the first counts: rounds 1, 2 and 3 read rows 1, 3 and 5.
    const TableRow row = RoundRow(2 * displayRound - 1);
    showDuration = row[LINE_SECONDS];
    // The points stay fixed for the level, because the highest score is worked out as all
    // questions times one increment.
    if (displayRound == 1) {
        increment = row.Whole(POINTS);
        lvlUpScore = row.Whole(PASS_PERCENT);
    }
    // The tally copies the head count and the extra items from the party, so the deal comes first.
    party = Party::Deal(row.Whole(PEOPLE), row.Whole(EXTRA_ITEMS));
    rounds.emplace_back(party);
    startRoundTime = Clock::Now();
    roundScore = 0;
    charEmo = {};

    for (int i = 0; i < party.Count(); ++i) {
        // Each figure is compared with those dressed before it: the first with none, the third
        // with two.
        DressUnlike(characters[i], party.people[i].isMale, std::span(characters).first(i));
        characters[i]->RandomizeBody(party.people[i].isMale);
    }
    bg->Change();
    // A party smaller than the row leaves the remaining slots inactive, and the others are placed
    // for the number seated. The figures take over the backdrop's mirroring, so this has to follow
    // bg->Change().
    for (int index = 0; const auto& slot : speechHolder) {
        slot->object->SetActive(index < party.Seated());
        slot->object->at.x = PlaceInRow(index++, party.Seated(), Game_NMRA_AnswerCharacter::PITCH);
        slot->avatar->object->scale.x = bg->object->scale.x;
    }
}

Routine Game_NMRA::PlayRound() {
    // With more people than slots, later speakers take the places of earlier ones.
    const bool inTurns = party.Count() > Party::SLOTS;
    listenInstruction->Say(Localized(inTurns ? "Namora_ListenToMany" : "Namora_Listen", std::to_string(party.Count())));
    for (int person = 0; person < party.Count(); ++person) {
        if (inTurns && person == party.Count() - 1) listenInstruction->Ask("Namora_OneMore");
        // Before the fourth and the seventh person the full row stays a little longer, as the next
        // speaker starts to replace it.
        if (person > 0 && person % Party::SLOTS == 0) co_await Seconds(showDuration);
        Run introduction = StartRoutine(Introduce(person));
        co_await introduction;
    }
    speech->Hush();
    co_await Seconds(DELAY_DURATION);
    ClearSlots();
    listenInstruction->Ask("Namora_StillKnow");
    co_await Seconds(SHOW_DURATION);
    listenInstruction->Clear();

    // Set once for both phases, so a first right answer that comes among the faces also counts the
    // time spent on names.
    roundGameStartTime = Clock::Now();
    GameHeadband::MarkGraph(Localized("Answering"), GameHeadband::STEP_MARK);
    Run names = StartRoutine(Ask(Phase::Names));
    co_await names;
    // Faces are asked for by job and country, so there is nothing to ask when neither was told.
    if (party.i_extraItem > 0) {
        co_await Seconds(DELAY_DURATION);
        Run faces = StartRoutine(Ask(Phase::Faces));
        co_await faces;
    }

    // Queued ahead of the closing pause, which would otherwise be part of the time taken.
    QueueRoundEnd();
    co_await Seconds(DELAY_DURATION);
    ClearSlots();
}

Routine Game_NMRA::Introduce(int person) {
    const Party::Person speaker = party.people[person];
    // Speakers go round the slots: person 4, counted from 0, speaks from slot 1.
    const Ref<Game_NMRA_AnswerCharacter> slot = speechHolder[person % Party::SLOTS];
    // From the fourth person on the slot is taken. Waiting for MakeRoom lets the old figure sink
    // out of sight before Seat gives it the new look.
    if (person >= Party::SLOTS) {
        speech->Hush();
        Run leaving = slot->StartRoutine(slot->MakeRoom());
        co_await leaving;
    }
    slot->Seat(characters[person]);
    slot->SetSpeaking(true);

    const std::string greeting = AnyLine("Greeting_", 3) + " ";
    Run name = StartRoutine(
        speech->DisplayText(greeting + AnyLine("CharName_", 2, "{0" + speaker.Name() + "}"), slot->object->at.x));
    co_await name;
    co_await Seconds(showDuration);
    // The tag is written after the line has been heard and its pause is over, and it gets the
    // further items in the same way below.
    slot->SetProfile(speaker.Name());
    // Keeps the figure nodding if there is more to tell; otherwise the introduction ends here.
    slot->SetSpeaking(party.i_extraItem != 0);
    if (party.i_extraItem == 0) co_return;

    std::vector<std::string> told;
    if (party.i_extraItem & Party::JOB) told.push_back(AnyLine("CharJob_", 2, "{1" + speaker.Job() + "}"));
    if (party.i_extraItem & Party::COUNTRY) told.push_back(AnyLine("CharCountry_", 4, "{2" + speaker.Country() + "}"));
    Run items = StartRoutine(speech->DisplayText(Strings::Join(told, " "), slot->object->at.x));
    co_await items;
    co_await Seconds(showDuration);
    slot->SetProfile(ProfileOf(speaker, party.i_extraItem));
    slot->SetSpeaking(false);
}

Routine Game_NMRA::Ask(Phase which) {
    // The very first round of level 1 keeps people where they spoke; elsewhere the seats are
    // shuffled.
    const bool asIntroduced = level == 1 && displayRound == 1;
    questions = which == Phase::Names ? party.AskNames(asIntroduced) : party.AskFaces(asIntroduced);
    // Enters the seated people in the tally before any answer, so that they count as asked for.
    rounds.back().Seat(questions.answerIndex);
    for (int slot = 0; slot < party.Seated(); ++slot) speechHolder[slot]->Seat(characters[questions.answerIndex[slot]]);
    // There is one option more than there are slots: three people get four options, at places 0 to
    // 3.
    for (int option = 0; option <= party.Seated(); ++option)
        answerHolder[option]->object->at.x = PlaceInRow(option, party.Seated() + 1, OPTION_PITCH);
    which == Phase::Names ? GenerateNameQuestions() : GenerateFaceQuestions();

    // PickUp chooses its instruction by the phase, and Give turns answers away while it is None,
    // so it is set once the questions are laid out.
    phase = which;
    PickUp(-1);
    numAnswered = 0;
    // Right and wrong answers both count, so three seated people mean three answers.
    co_await Until([&] { return numAnswered == party.Seated(); });
    PickUp(-1);
    phase = Phase::None;

    // PickUp has just written a question here again, so the text is cleared after it.
    instruction->Clear();
    for (const auto& option : answerHolder) option->Drop();
    ShowProfiles();
}

void Game_NMRA::GenerateNameQuestions() {
    // EXTRA is −1 and no position in party.people, so that option takes its name from
    // questions.extra.
    for (int option = 0; int person : questions.choiceIndex)
        answerHolder[option++]->ShowName(
            (person == Party::Questions::EXTRA ? questions.extra : party.people[person]).Name());
    for (int slot = 0; slot < party.Seated(); ++slot) speechHolder[slot]->nameWanted->Show();
}

// Swaps each seated figure for a silhouette with the person's job and country. The name goes into
// the hint, which stays faded out until EveryFrame asks for it. Ask has to call Seat first, since
// that switches the slot back to its face.
void Game_NMRA::GenerateFaceQuestions() {
    for (int index = 0; int person : questions.answerIndex) {
        const Ref<Game_NMRA_AnswerCharacter> slot = speechHolder[index++];
        slot->SetMode(Game_NMRA_AnswerCharacter::QUESTION);
        slot->SetMemoryText(Strings::Join(ItemsOf(party.people[person], party.i_extraItem), "\n"));
        slot->hintText->text = party.people[person].Name();
    }
    // Just the figures of this party are compared; those beyond its count belong to nobody in the
    // round.
    DressUnlike(stranger, questions.extra.isMale, std::span(characters).first(party.Count()));
    for (int option = 0; int person : questions.choiceIndex)
        answerHolder[option++]->ShowFace(person == Party::Questions::EXTRA ? stranger : characters[person]);
}

// Lowers the old option before raising the new one, so at most one is up. With −1 the slots stop
// beckoning and the instruction returns to the question.
void Game_NMRA::PickUp(int option) {
    if (picked >= 0) answerHolder[picked]->card->SetSelected(false);
    picked = option;
    if (picked >= 0) answerHolder[picked]->card->SetSelected(true);
    for (const auto& slot : speechHolder) slot->Beckon(picked >= 0);
    if (phase == Phase::Faces)
        instruction->Ask(picked >= 0 ? "Namora_PlaceFace" : "Namora_AskFaces");
    else
        instruction->Ask(picked >= 0 ? "Namora_Place" : "Namora_AskNames");
}

void Game_NMRA::GivePicked(int index) {
    if (picked < 0) return instruction->Nudge();
    // Fetched before PickUp(-1), after which picked is no longer an index.
    const Ref<Game_NMRA_AnswerItem> item = answerHolder[picked];
    PickUp(-1);
    Give(item, index);
}

// The way in for a drag, where the option comes from the pointer and picked plays no part.
void Game_NMRA::CheckAnswer(int index, const Pointer& pointer) {
    Give(pointer.dragged->Get<Game_NMRA_AnswerItem>(), index);
}

void Game_NMRA::Give(Ref<Game_NMRA_AnswerItem> item, int index) {
    // Turns away answers between the phases, and those that arrive after the last one but before
    // Ask has resumed.
    if (phase == Phase::None || numAnswered == party.Seated()) return;
    QueueEvent(TrackEventType::CLICKDOWN_1, 1);
    const auto option = std::ranges::find(answerHolder, item);
    if (option == answerHolder.end()) return;
    (*option)->Drop();
    ++numAnswered;

    // Both lists hold people, and the option's place in answerHolder is its place in choiceIndex.
    // With slots {2, 0, 1} and options {0, −1, 2, 1}, option 2 is right for slot 0. The extra −1
    // matches no slot.
    const bool right = questions.answerIndex[index] == questions.choiceIndex[option - answerHolder.begin()];
    // Has to come before Answer, which raises Recalled(); a round thus adds one time at most.
    if (right && rounds.back().Recalled() == 0) responseTimePerRound.push_back(Clock::Now() - roundGameStartTime);
    rounds.back().Answer(questions.answerIndex[index], phase == Phase::Faces, right);
    if (right) AddPoints(increment);

    const Ref<Game_NMRA_AnswerCharacter> slot = speechHolder[index];
    // The mood stays within −2 to 2, the range SetEmo has pictures for.
    charEmo[index] = std::clamp(charEmo[index] + (right ? 1 : -1), -2, 2);
    // After a wrong face the silhouette stays, so that the person is not given away before
    // ShowProfiles.
    if (right || phase == Phase::Names) {
        slot->SetEmo(charEmo[index]);
        slot->SetMode(Game_NMRA_AnswerCharacter::FACE);
    }
    if (right) slot->nameWanted->Hide();
    slot->mark->Flash(right);
    speech->Reply(AnyLine(right ? "AnswerCorrect_" : "AnswerWrongCharacter_", 3), slot->object->at.x);
    PlaySound(GameSounds::Answer(right));
    GameHeadband::MarkGraph(Localized(right ? "Correct" : "Wrong"), GameHeadband::AnswerColor(right));
}

// Reveals every seated person in full, however they were answered, and removes the question marks
// and silhouettes that wrong answers left.
void Game_NMRA::ShowProfiles() {
    for (int index = 0; int person : questions.answerIndex) {
        const Ref<Game_NMRA_AnswerCharacter> slot = speechHolder[index++];
        slot->SetProfile(ProfileOf(party.people[person], party.i_extraItem));
        slot->SetMemoryText("");
        slot->nameWanted->Hide();
        slot->SetMode(Game_NMRA_AnswerCharacter::FACE);
    }
}

// The slots fade but stay active, so Seat can bring them back.
void Game_NMRA::ClearSlots() {
    speech->Hush();
    for (const auto& slot : speechHolder) slot->Leave();
}

void Game_NMRA::EveryFrame() {
    const bool hints = enableEEG && phase == Phase::Faces;
    if (hints) {
        EEG_attention = GameHeadband::TakeAttentionAfter(EEG_attention);
    } else {
        Game::EveryFrame();
    }
    // Written for each slot in every frame, so the hints are called off as soon as the faces are
    // done. While hints are enabled, holding Space shows them whatever the attention.
    for (const auto& slot : speechHolder)
        slot->showHint = hints && (EEG_attention > EEG_mean || Input::KeyHeld(Key::Space));
}
