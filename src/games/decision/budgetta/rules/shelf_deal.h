#pragma once

#include <string>
#include <vector>

#include "games/decision/budgetta/rules/shop_good.h"

/// A good on the shelf.
struct ShopOffer {
    std::string name;
    /// What its tag says.
    int price = 0;
    /// Its label: a tax above 0, a discount below.
    int percent = 0;

    /// What it costs. All sums of money are made in cents, so that they can be compared.
    int Cents() const { return price * (100 + percent); }
    /// Also rounds the price to tens, in the label's direction.
    void PutLabel(int newPercent);
};

/// One round's shelf, what is asked, and how a basket is judged. A basket is a list of the shelf's slots.
struct ShelfDeal {
    static constexpr int MAX_ITEMSIZE = 12;

    enum class Question { Budget, Dearest, Cheapest };

    struct Order {
        int numGoods = 0;
        /// How many of them make the answer.
        int itemSize = 0;
        Question questionMode = Question::Budget;
        /// How many of those carry a label, and how many of the rates are in use.
        int numTaxDsc = 0;
        int taxDscRate = 1;
    };

    struct Verdict {
        bool exact = false;
        /// The answer's goods that were bought; all of them if the sum is exact.
        int correct = 0;
        int points = 0;
        /// How far the sum is off, as a share of the budget.
        float miss = 0;
    };

    /// Where a broken list leaves the level too few goods, apples fill the shelf.
    static ShelfDeal Deal(std::vector<ShopGood> goods, int level, const Order& order);

    Question questionMode = Question::Budget;
    std::vector<ShopOffer> offers;
    std::vector<int> correctItems;

    int ItemSize() const { return static_cast<int>(correctItems.size()); }
    bool IsAnswer(int slot) const;
    int Cents(const std::vector<int>& basket) const;
    int BudgetCents() const { return Cents(correctItems); }
    bool AllowsCheckout(const std::vector<int>& basket) const;
    Verdict Judge(const std::vector<int>& basket, int increment) const;

private:
    int DrawPrice(const ShopGood& good) const;
    bool IsTaken(int cents, int beforeSlot) const;
    void ChooseAnswer(int itemSize);
    void PutLabels(const Order& order);
    void RaiseLookalikes(int step);
};
