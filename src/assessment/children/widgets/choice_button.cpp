/*
 * Resets, selects and marks one tile of a choice. The face's tint and the mark are set together by
 * Mark and last until the next Offer, while selection is left wholly to the card.
 */
#include "assessment/children/widgets/choice_button.h"

#include "assessment/children/widgets/verdict_tint.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/palette.h"

namespace ChildrenAssessment {

void ChoiceButton::Offer(const std::string& image, const std::string& word) {
    card->Show(image, word);
    card->SetSelected(false);
    // Undoes the tint of an earlier Mark, which would otherwise show through on the new picture or
    // word.
    card->face->color = Palette::White;
    mark->object->Hide();
}

void ChoiceButton::SetSelected(bool selected) { card->SetSelected(selected); }

void ChoiceButton::Mark(bool right) {
    card->face->color = VerdictTint(right);
    mark->Show(right);
}

void ChoiceButton::ShowPressed(bool pressed) { Tween::Scale(card->body, pressed ? 0.96f : 1, 0.08f); }

void ChoiceButton::PlaySound() { AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND); }

}  // namespace ChildrenAssessment
