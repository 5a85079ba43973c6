/*
 * Runs the rounds of a shopping level, from dealing the goods to showing what was right. PlayRound
 * sets the order: deal, question, announcement, open shop, then two waits, for the checkout and
 * for the continue button. The taps arrive outside that routine and steer it through gameOver and
 * the button's visibility. The basket holds slot numbers, which index the deal's offers, the shelf
 * and the receipt alike, so it has to stay intact until the result has been shown.
 */
#include "games/decision/budgetta/game_budgetta.h"

#include <fmt/core.h>

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/score/floating_points.h"
#include "games/decision/budgetta/budgetta_row.h"
#include "games/decision/budgetta/shop/game_budgetta_item.h"
#include "games/decision/budgetta/shop/game_budgetta_receipt_item.h"
#include "games/decision/budgetta/shop/offer_texts.h"
#include "games/decision/budgetta/shop/shop_keeper.h"
#include "games/decision/budgetta/shop/shop_place.h"
#include "games/decision/budgetta/shop/shop_purse.h"
#include "games/decision/budgetta/shop/shop_room.h"
#include "games/decision/budgetta/shop/shop_shelf.h"
#include "games/decision/budgetta/shop/shop_trolley.h"
#include "games/decision/budgetta/shop/till_roll.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

constexpr float SHELF_FADE_SECONDS = 0.3f;
/// By question.
constexpr std::array QUESTION_SIGNS = {"./art/purse.svg", "./art/dearest.svg", "./art/cheapest.svg"};

}  // namespace

void Game_Budgetta::EveryFrame() {
    Game::EveryFrame();
    // While the clock is stopped the key is ignored, since either branch below would set it
    // running again.
    if (Clock::TimeScale() == 0) return;
    // With a headband the key raises the attention of the simulated one.
    if (Input::KeyPressed(Key::Space) && !GameHeadband::IsConnected()) Clock::SetTimeScale(5);
    if (Input::KeyReleased(Key::Space)) Clock::SetTimeScale(1);
}

void Game_Budgetta::PrepareLevel() {
    goods = ShopGood::ReadAll("./items.csv");
    room->Furnish(ShopPlace::OfLevel(level));
    // The shelf is sized once for the level, by the row of its first round.
    shelf->MakeRoom(RoundRow(1).Whole(BudgettaRow::GOODS));
    shelf->object->Show();
    keeper->Arrive();
}

Routine Game_Budgetta::PlayLevel() {
    QueueEvent(STARTFADE);
    for (; gameRound <= MAX_ROUND(); ++gameRound) {
        Run round = StartRoutine(PlayRound());
        co_await round;
    }
}

Routine Game_Budgetta::PlayRound() {
    roundScore = 0;
    // Has to come before the question, which reads its kind, count and budget from the new deal.
    LevelUpdate();
    AskQuestion();
    MarkRound(gameRound);
    Run announcement = StartRoutine(AnnounceRound(gameRound));
    co_await announcement;

    // Taken after the announcement, so that reading time before the shop opens doesn't count.
    startRoundTime = Clock::Now();
    QueueEvent(ROUNDNUM, gameRound);
    QueueEvent(ROUNDSTART);
    // Clears gameOver, which is true until then; the wait below would otherwise end at once.
    OpenShop();
    co_await Until([&] { return gameOver; });
    // It takes the place of the checkout button, where an impatient tap would skip the result.
    co_await Seconds(0.5f);
    continueButton->Show();
    // ContinueButton does no more than hide the button, and that is the signal here.
    co_await Until([&] { return !continueButton->IsActive(); });

    ClearLevel();
    // The checkout must have stored this round's result by now, as back() needs a filled list.
    Run ending = StartRoutine(AnnounceRoundEnd(results.back().verdict.exact));
    co_await ending;
    QueueEvent(ROUNDEND);
    QueueEvent(ROUNDSCORE, roundScore);
    // Includes the look at the result and the closing announcement, unlike the response time,
    // which stops at the checkout.
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

void Game_Budgetta::LevelUpdate() {
    const TableRow row = RoundRow(gameRound);
    increment = row.Whole(BudgettaRow::POINTS);
    // The pass mark holds for the whole level, so later rows don't change it.
    if (gameRound == 1) lvlUpScore = row.Whole(BudgettaRow::PASS_PERCENT);
    QueueEvent(NUMOFITEM, ShelfDeal::MAX_ITEMSIZE);
    deal = ShelfDeal::Deal(goods, level, BudgettaRow::OrderOf(row));
}

void Game_Budgetta::OpenShop() {
    shelf->Show(deal.offers);
    Tween::Fade(shelf->stock, 1, SHELF_FADE_SECONDS);
    // With the basket still empty, this sets the count text and the checkout button for the new
    // deal.
    ShowBasket();
    gameOver = false;
}

// It is nearly always another kind than before, so it makes an entrance of its own.
void Game_Budgetta::AskQuestion() {
    // The row check keeps the question within 0 to 2, one for each sign; at() throws on anything
    // else.
    questionSign->image = QUESTION_SIGNS.at(static_cast<int>(deal.questionMode));
    question->Say(QuestionText());
    question->object->SetScale(0.5f);
    Tween::Scale(question->object, 1, 0.35f, {.ease = Ease::Out});
    walletLabel->Show("BG_Budget", deal.BudgetCents());
    walletLabel->object->SetActive(deal.questionMode == ShelfDeal::Question::Budget);
}

std::string Game_Budgetta::QuestionText() const {
    if (deal.questionMode == ShelfDeal::Question::Budget) return Localized("BG_Q1");
    const bool dearest = deal.questionMode == ShelfDeal::Question::Dearest;
    // A single good has a wording of its own, without a number.
    if (deal.ItemSize() == 1) return Localized(dearest ? "BG_Q2b" : "BG_Q3b");
    return Localized(dearest ? "BG_Q2" : "BG_Q3", std::to_string(deal.ItemSize()));
}

void Game_Budgetta::OnClickItem(int index) {
    if (gameOver) return;
    PlaySound("./sounds/click.wav");
    // A tap toggles. With a basket of {4, 1}, a tap on 4 erases one entry and leaves {1}; the next
    // tap erases none, so 4 is added at the end.
    const bool selected = std::erase(basket, index) == 0;
    if (selected) {
        basket.push_back(index);
        QueueEvent(CLICKDOWN_1, 2);
        keeper->Look();
    }
    shelf->itemOnSale[index]->SetSelected(selected);
    ShowBasket();
}

void Game_Budgetta::ShowBasket() {
    receipt->Show(deal.offers, basket);
    // The checkout button and the count text share one place, so exactly one of them is active
    // after this.
    const bool ready = deal.AllowsCheckout(basket);
    doneButton->SetActive(ready);

    const bool tooMany = std::ssize(basket) > deal.ItemSize();
    countText->object->Parent()->SetActive(!ready);
    // How many goods meet a budget is not told.
    const bool anyNumber = deal.questionMode == ShelfDeal::Question::Budget;
    // With three goods asked for and two chosen this reads "2 / 3"; for a budget it is just "2".
    countText->text =
        Localized(tooMany ? "BG_TooMany" : "BG_Chosen",
                  anyNumber ? std::to_string(basket.size()) : fmt::format("{} / {}", basket.size(), deal.ItemSize()));
    countText->color = tooMany ? Palette::Wrong : Palette::Soft;
}

void Game_Budgetta::OnCheckout() {
    if (gameOver || !deal.AllowsCheckout(basket)) return;
    // Locks the shelf before anything else happens, so the basket that is judged is also the one
    // that is shown.
    gameOver = true;
    doneButton->Hide();
    QueueEvent(SUBMITBUTTON);
    ShelfDeal::Verdict verdict = deal.Judge(basket, increment);
    // Replaces the points alone. The round still counts as wrong in the events, the sound and the
    // marks.
    if (enableCheat && !verdict.exact) verdict.points = scoreToAddThisRound;
    const RoundResult result{.verdict = verdict,
                             .hadBudget = deal.questionMode == ShelfDeal::Question::Budget,
                             .itemSize = deal.ItemSize(),
                             .maxPoints = deal.ItemSize() * increment,
                             .budget = deal.BudgetCents(),
                             .spent = deal.Cents(basket),
                             .responseTime = Clock::Now() - startRoundTime};
    AddPoints(result.verdict.points);
    QueueEvent(result.verdict.exact ? CORRECTANS : WRONGANS);
    ShowVerdict(result);
    StoreRoundBehaviourScore(result);
}

void Game_Budgetta::ShowVerdict(const RoundResult& result) {
    const bool exact = result.verdict.exact;
    GameHeadband::MarkGraph(Localized(exact ? "Correct" : "Wrong"), GameHeadband::AnswerColor(exact));
    PlaySound(exact ? "./sounds/buy.wav" : "./sounds/wrong.wav");
    keeper->Judge(exact);
    receipt->ShowTotal(result.spent, exact);
    // The sum floats up from the purse; a basket that earns nothing shows no number.
    if (result.verdict.points > 0) points->Show(result.verdict.points, walletLabel->object->WorldPosition());
    if (exact) {
        // An exact basket leaves nothing of the budget, so zero needs no reckoning.
        walletLabel->Show("BG_Left", 0);
        std::vector<Ref<Picture>> bought;
        for (int slot : basket) bought.push_back(shelf->itemOnSale[slot]->look->picture);
        trolley->TakeAway(bought);
    } else {
        // Small enough for a line each.
        question->Say(fmt::format("<size=36>{}</size>\n<size=32>{}</size>", QuestionText(), MistakeText(result)));
    }

    for (int slot : basket) {
        // An exact basket is right in all its goods, even if they differ from the answer that was
        // dealt.
        const bool right = exact || deal.IsAnswer(slot);
        shelf->itemOnSale[slot]->Judge(right);
        if (!right) receipt->entries[slot]->MarkWrong();
    }
    if (exact) return;
    // After a mistake the goods of the dealt answer that aren't in the basket are pointed out on
    // the shelf.
    for (int slot : deal.correctItems) {
        if (std::ranges::count(basket, slot) == 0) shelf->itemOnSale[slot]->MarkMissed();
    }
}

std::string Game_Budgetta::MistakeText(const RoundResult& result) {
    if (!result.hadBudget) return Localized("BG_Solution");
    const int over = result.spent - result.budget;
    // A budget of 1250 cents and a spending of 1300 give 50 too much. The text tells the
    // direction, so the amount is shown without its sign.
    return Localized(over > 0 ? "BG_TooMuch" : "BG_TooLittle", MoneyText(std::abs(over)));
}

void Game_Budgetta::ContinueButton() { continueButton->Hide(); }

// The session's end may have left the shop open.
Routine Game_Budgetta::GameOverBanner() {
    gameOver = true;
    for (const auto& part : {doneButton, continueButton, countText->object->Parent()}) part->Hide();
    ClearLevel();
    // With no co_await here this is a plain function: the clearing is done during the call, before
    // the returned routine is awaited.
    return AnnounceVerdict();
}

void Game_Budgetta::ClearLevel() {
    // Emptied before the receipt is redrawn, because its slots would have no offers to refer to.
    basket.clear();
    keeper->Calm();
    receipt->Show({}, basket);
    Tween::Fade(shelf->stock, 0, SHELF_FADE_SECONDS);
    question->Clear();
    walletLabel->object->Hide();
}
