/*
 * Checks what copying a template does to the references and event bindings of its components.
 * Small components record what reaches them: a card counts its flips and a table remembers the
 * object it was handed. One test fires the event of one copy and looks at where the effects land,
 * the other covers refused copies and the template's lifetime.
 */
#include "engine/core/component.h"
#include "engine/core/event.h"
#include "tests/support/engine_fixture.h"

namespace {

class CardTable : public Component {
public:
    void Pick(Ref<Object> card) { picked = card; }

    Ref<Object> picked;
};

class Card : public Component {
public:
    // Keeps the value seen at creation, which shows whether the fields were copied before this
    // call.
    void WhenCreated() override { valueWhenCreated = value; }
    void Flip() { ++flips; }

    int value = 0;
    int valueWhenCreated = 0;
    int flips = 0;
    Ref<CardTable> table;
    std::vector<Ref<Object>> pips;
    Ref<Object> pipTemplate;
    Event<> tapped;
};

// The unique_ptr deletes the copy constructor, so an object with this component cannot be copied.
class Unique : public Component {
    std::unique_ptr<int> owned;
};

using Templates = EngineFixture;

}  // namespace

TEST_F(Templates, InnerReferencesAndBindingsPointIntoTheCopyAndOuterOnesStay) {
    auto table = scene->AddChild("CardTable")->Add<CardTable>();
    auto original = table->object->AddTemplate("Card", {.at = {3, 4}})->Add<Card>();
    original->value = 7;
    original->table = table;
    original->pips = {original->object->AddChild("Pip")};
    original->pipTemplate = original->object->AddTemplate("Spare");
    original->tapped += {original, &Card::Flip};
    // Of this binding the table lies outside the template and must stay the same, while the bound
    // argument lies inside and must become the copy's own object.
    original->tapped += {table, &CardTable::Pick, original->object};

    auto first = Copy(original->object)->Get<Card>();
    auto second = Copy(original->object)->Get<Card>();
    // Only the second copy's event fires, so a binding still tied to the original or to the first
    // copy would show up in their flips.
    second->tapped();

    EXPECT_EQ(second->object->Path(), "CardTable/Card(Clone)");
    EXPECT_EQ(second->object->at, Vec2(3, 4));
    EXPECT_EQ(second->valueWhenCreated, 7);
    EXPECT_TRUE(second->table == table);
    EXPECT_TRUE(second->pips[0] == second->object->Find("Pip"));
    // A template nested in the template is copied along, and what is made from it lands in the
    // copy, not in the original.
    EXPECT_TRUE(Copy(second->pipTemplate)->Parent() == second->object);
    EXPECT_TRUE(table->picked == second->object);
    EXPECT_EQ(second->flips, 1);
    EXPECT_EQ(first->flips + original->flips, 0);
}

TEST_F(Templates, OnlyTemplatesOfCopyableComponentsAreCopiedAndTheyGoWithTheirParent) {
    auto holder = scene->AddChild("Holder");
    auto original = holder->AddTemplate("Unique");
    original->Add<Unique>();
    // The holder is an ordinary object and no template, which is reason enough to refuse.
    EXPECT_THROW(Copy(holder), std::logic_error);
    EXPECT_THROW(Copy(original), std::logic_error);
    // Templates do not count as children, and the refused copies must leave nothing behind.
    EXPECT_EQ(holder->ChildCount(), 0);
    EXPECT_TRUE(Ref<Object>(original) == original);

    holder->Destroy();
    RunFrames();
    EXPECT_TRUE(original.IsGone());
}
