/*
 * Draws the question as rows of duck pairs with an arrow between them. `AddQuestionSign` makes
 * every row once, and `Show` fills as many as it needs, hides the others and brings up the panel.
 * Whether the two ducks of a pair face alike or opposite ways tells which question is asked.
 */
#include "games/memory/pondivar/pond/question_sign.h"

#include <vector>

#include "gameframework/helpers/place_in_row.h"
#include "games/memory/pondivar/pond/game_pondivar_duck.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

void QuestionSign::Show(Flock::Question question, const std::array<bool, Flock::MAXDUCKTYPE>& watched) {
    const bool turned = question == Flock::Question::Turned;
    Get<Picture>()->color = Color::Hex(turned ? 0x7F62DB : 0x169483);
    arrow->image = turned ? "./art/turned.svg" : "./art/same.svg";
    std::vector<int> kinds;
    for (int kind = 0; kind < Flock::MAXDUCKTYPE; ++kind) {
        if (watched[kind]) kinds.push_back(kind);
    }
    // One alone shows both ways to face.
    if (kinds.size() == 1) kinds.push_back(kinds[0]);
    // Two rows get 0.94 * 208 / 2 = 97.76 each, which scales a duck of height 135 to about 0.72.
    const float rowHeight = 0.94f * SIZE.y / static_cast<float>(kinds.size());
    for (size_t i = 0; i < rows.size(); ++i) {
        for (const Ref<Picture>& duck : {rows[i].before, rows[i].after}) {
            duck->object->SetActive(i < kinds.size());
            if (i >= kinds.size()) continue;
            duck->image = Game_Pondivar_Duck::ImageOf(kinds[i]);
            duck->object->at.y = -PlaceInRow(i, kinds.size(), rowHeight);
            // This also clears the mirroring left by an earlier `Show`, so it has to come before
            // the flips.
            duck->object->SetScale(rowHeight / duck->object->size.y);
            if (i % 2 == 1) duck->object->scale.x *= -1;
        }
        // In an odd row this is the second flip of `after`, so there `before` is mirrored and
        // `after` is not.
        if (turned) rows[i].after->object->scale.x *= -1;
    }
    object->Show();
}

Ref<QuestionSign> AddQuestionSign(Ref<Object> parent, Placement placement) {
    // The sign sets its own size and starts hidden, whatever the caller's placement says of these.
    placement.size = QuestionSign::SIZE;
    placement.active = false;
    auto panel = AddShape(parent, "QuestionSign", Color::White, Measure::PANEL_RADIUS, placement)->object;
    AddEntrance(panel, 0.3f)->fromScale = 1.4f;
    auto sign = panel->Add<QuestionSign>();
    sign->arrow = AddShape(panel, "Arrow", Color::White, 0, {.size = {88, 88}});
    for (QuestionSign::Row& row : sign->rows) {
        row.before = AddShape(panel, "Before", Color::White, 0, {.at = {-134, 0}, .size = {144, 135}});
        row.after = AddShape(panel, "After", Color::White, 0, {.at = {134, 0}, .size = {144, 135}});
    }
    return sign;
}
