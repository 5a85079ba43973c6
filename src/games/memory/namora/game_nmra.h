#pragma once

#include <array>
#include <vector>

#include "engine/input/pointer.h"
#include "gameframework/game/game.h"
#include "games/memory/namora/rules/party.h"
#include "games/memory/namora/rules/recall_tally.h"

class Backdrop;
class Game_NMRA_AnswerCharacter;
class Game_NMRA_AnswerItem;
class Game_NMRA_Character;
class Instruction;
class PersonSpeech;

/// Faces and Names. People introduce themselves one after another. Then the player gives each the right name,
/// and each job and country that was told the right face.
class Game_NMRA : public Game {
public:
    // Set in the scene
    Ref<Backdrop> bg;
    /// Hidden figures that keep each person's look, and one for a face that nobody has.
    std::array<Ref<Game_NMRA_Character>, Party::MOST_PEOPLE> characters;
    Ref<Game_NMRA_Character> stranger;
    std::array<Ref<Game_NMRA_AnswerCharacter>, Party::SLOTS> speechHolder;
    std::array<Ref<Game_NMRA_AnswerItem>, Party::SLOTS + 1> answerHolder;
    Ref<PersonSpeech> speech;
    /// At the foot while people speak, and above the options.
    Ref<Instruction> listenInstruction;
    Ref<Instruction> instruction;
    /// High attention shows the names while faces are asked for.
    bool enableEEG = false;

    Party party;
    Party::Questions questions;

    Event_Game gameType() const override { return Event_Game::NMRA; }
    int MAX_ROUND() const override { return 5; }

    /// Judges the option that was dropped on a slot.
    void CheckAnswer(int index, const Pointer& pointer);
    /// Raises that option alone, for a tap on the person who is to get it; −1 puts it back.
    void PickUp(int option);
    void GivePicked(int index);

    void EveryFrame() override;

private:
    enum class Phase { None, Names, Faces };

    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;

    void InitGame();
    Routine PlayRound();
    Routine Introduce(int person);
    Routine Ask(Phase which);
    void Give(Ref<Game_NMRA_AnswerItem> item, int index);
    void GenerateNameQuestions();
    void GenerateFaceQuestions();
    void ShowProfiles();
    void ClearSlots();

    void QueueRoundEnd();

    float showDuration = 2;
    int increment = 70;
    int displayRound = 1;
    Phase phase = Phase::None;
    int numAnswered = 0;
    /// The option that is raised, or −1.
    int picked = -1;
    std::array<int, Party::SLOTS> charEmo{};
    float EEG_attention = 0;

    // The game clock at the round's set-up, and at its first question.
    float startRoundTime = 0;
    float roundGameStartTime = 0;
    /// From then to the first right answer, of each round that had one.
    std::vector<float> responseTimePerRound;
    std::vector<RecallTally> rounds;
};
