#pragma once

#include <vector>

#include "gameframework/game/game.h"
#include "games/decision/budgetta/rules/shelf_deal.h"

class FloatingPoints;
class Instruction;
class Label;
class Picture;
class ShopKeeper;
class ShopPurse;
class ShopRoom;
class ShopShelf;
class ShopTrolley;
class TillRoll;

/// Smart Shopper. From a shelf of goods, some with a tax or a discount, the player buys the dearest, the cheapest, or
/// those that meet a budget exactly.
class Game_Budgetta : public Game {
public:
    // Set in the scene
    Ref<ShopRoom> room;
    Ref<ShopShelf> shelf;
    Ref<ShopTrolley> trolley;
    Ref<ShopKeeper> keeper;
    Ref<TillRoll> receipt;
    Ref<Instruction> question;
    Ref<Picture> questionSign;
    Ref<ShopPurse> walletLabel;
    /// The checkout, and what ends the look at its result.
    Ref<Object> doneButton;
    Ref<Object> continueButton;
    /// Its parent stands in for the checkout while the basket has too few goods or too many.
    Ref<Label> countText;
    Ref<FloatingPoints> points;

    /// For tests: every basket that isn't exact earns this many points in place of its share.
    bool enableCheat = false;
    int scoreToAddThisRound = 0;

    ShelfDeal deal;
    /// In the order of the taps.
    std::vector<int> basket;
    /// The shelf takes no taps.
    bool gameOver = true;

    Event_Game gameType() const override { return Event_Game::GBDG; }

    /// A tap on a good, on the shelf or on the receipt.
    void OnClickItem(int index);
    void OnCheckout();
    void ContinueButton();

    /// The space key makes the game run five times as fast.
    void EveryFrame() override;

private:
    /// What is kept of a round.
    struct RoundResult {
        ShelfDeal::Verdict verdict;
        bool hadBudget = false;
        int itemSize = 0;
        int maxPoints = 0;
        // In cents
        int budget = 0;
        int spent = 0;
        float responseTime = 0;
    };

    void PrepareLevel() override;
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    /// Outside a training enough points in all pass a level too.
    Outcome Judge() const override;
    Routine GameOverBanner() override;

    Routine PlayRound();
    void LevelUpdate();
    void OpenShop();
    void AskQuestion();
    std::string QuestionText() const;
    void ShowBasket();
    void ShowVerdict(const RoundResult& result);
    static std::string MistakeText(const RoundResult& result);
    void ClearLevel();
    void StoreRoundBehaviourScore(const RoundResult& result);
    int PerfectRounds() const;
    int PartialRounds() const;

    std::vector<ShopGood> goods;
    int gameRound = 1;
    int increment = 70;
    float startRoundTime = 0;
    std::vector<RoundResult> results;
};
