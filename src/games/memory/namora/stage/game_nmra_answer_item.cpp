/*
 * Fills an answer card with a name or a face and lets a finger carry it about. The object keeps
 * its place in the row while the card's body moves inside it, so a card let go has a home to slide
 * back to. Where it landed is not decided here; `Drop` just hides the card until it is filled
 * again.
 */
#include "games/memory/namora/stage/game_nmra_answer_item.h"

#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/controls/touch_area.h"
#include "engine/core/chance.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/people/face_resources.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

void Game_NMRA_AnswerItem::ShowName(const std::string& name) {
    card->Show("", name);
    card->face->color = Palette::White;
    answerAvatar->object->Hide();
    Reset();
}

void Game_NMRA_AnswerItem::ShowFace(Ref<Game_NMRA_Character> look) {
    card->Show("");
    // White clothes show against it.
    card->face->color = Palette::Sky;
    Face_resources::CloneCharacter(look, answerAvatar, false);
    answerAvatar->object->Show();
    Reset();
}

// Stops a slide that is still under way, which would go on moving the body after it is put back.
// Showing the object also undoes `Drop`.
void Game_NMRA_AnswerItem::Reset() {
    Tween::StopAll(card->body);
    card->SetSelected(false);
    card->body->at = {};
    object->rotation = Chance::Between(-2.0f, 2.0f);
    object->Show();
}

void Game_NMRA_AnswerItem::Drop() { object->Hide(); }

void Game_NMRA_AnswerItem::OnDrag(const Pointer& pointer) {
    // A card caught while it slides home would otherwise be pulled by tween and finger at once.
    Tween::StopAll(card->body);
    object->BringToFront();
    card->SetSelected(true);
    card->body->at = pointer.PositionIn(object);
}

void Game_NMRA_AnswerItem::DragEnd() {
    card->ring->object->Hide();
    Tween::Move(card->body, {}, 0.2f, {.ease = Ease::Out});
}

Ref<Game_NMRA_AnswerItem> AddAnswerItem(Ref<Object> row, std::string name) {
    auto card = AddPlayCard(row, std::move(name), {.size = Game_NMRA_AnswerItem::SIZE, .active = false},
                            Game_NMRA_AnswerItem::EDGE);
    card->label->SetStyle(TypeStyle::Heading.Sized(56).In(Palette::BaseDark));
    AddEntrance(card->object, 0.3f);
    auto item = card->object->Add<Game_NMRA_AnswerItem>();
    item->card = card;
    item->answerAvatar = AddPortrait(card);
    auto touch = card->object->Add<TouchArea>();
    touch->dragged += {item, &Game_NMRA_AnswerItem::OnDrag};
    touch->dragEnded += {item, &Game_NMRA_AnswerItem::DragEnd};
    return item;
}

// The scale follows the card's height: 180 gives 180 / 350, about 0.51. The clip cuts off what
// reaches beyond the card.
Ref<Game_NMRA_Character> AddPortrait(Ref<PlayCard> card) {
    auto photo = card->body->AddChild("Photo", Filling());
    photo->Add<Clip>();
    // The card ends at the shoulders.
    return AddPerson(photo, "Portrait", {.anchors = Anchors::Top, .scale = card->object->size.y / 350});
}
