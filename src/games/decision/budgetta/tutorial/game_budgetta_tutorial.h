#pragma once

#include <array>

#include "gameframework/tutorial/game_template_tutorial.h"

class BlinkingRing;
class ShopPurse;
class ShopShelf;
class TillRoll;
struct TutorialStage;

/// The player tries a shelf of three goods; then the mascot buys the one that meets the budget and shows the receipt.
class Game_Budgetta_Tutorial : public Game_Template_Tutorial {
public:
    static constexpr int DEMO_ITEMS = 3;

    // Set in the scene. `sceneObj` is the shop, and `sceneObj2` the receipt.
    Ref<ShopShelf> shelf;
    Ref<TillRoll> receipt;
    Ref<Object> checkout;
    Ref<BlinkingRing> ring;
    /// In the shop, and above the receipt.
    std::array<Ref<ShopPurse>, 2> purses;

    void IconClick(int item);

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ExplainShop();
    Routine Demonstrate();
    Routine ExplainReceipt();
    /// The mascot goes to a prop and taps it.
    Routine Visit(Ref<Object> prop);

    bool icons_clickable = false;
    /// By item: it has been tapped at all, and it is selected now.
    std::array<bool, DEMO_ITEMS> b_clicks{};
    std::array<bool, DEMO_ITEMS> Sold_Clicks{};
};

void AddBudgettaTutorial(const TutorialStage& stage);
