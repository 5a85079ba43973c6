/*
 * Builds the two sets of answer tiles and resets them for each question. A tile's index is its
 * place in both tiles and marks, and is what chosen reports when the tile is clicked. The tiles
 * are made once and used again, so Open has to clear them before each question.
 */
#include "games/spatial/nocturo/sky/answer_tiles.h"

#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "games/spatial/nocturo/sky/star_field.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

Ref<AnswerTiles> AddTiles(Ref<Object> parent, std::string name, Placement placement) {
    // The placement is a copy, so the caller's own stays as it was.
    placement.active = false;
    auto answers = parent->AddChild(std::move(name), placement)->Add<AnswerTiles>();
    AddEntrance(answers->object, 0.3f);
    return answers;
}

Ref<PlayCard> AddTile(Ref<AnswerTiles> answers, const std::string& name, Vec2 at, float size, float radius) {
    // Taken before the tile is added, so it is the index that tile and mark are about to get. Both
    // lists must grow together.
    const int index = static_cast<int>(answers->tiles.size());
    auto tile = AddPlayCard(answers->object, name + std::to_string(index + 1), {.at = at, .size = Vec2(size)},
                            Palette::Base, radius);
    tile->object->Add<Button>()->clicked += {answers, &AnswerTiles::Choose, index};
    answers->tiles.push_back(tile);
    answers->marks.push_back(AddAnswerMark(tile->object, {.at = Vec2(0.38f * size), .size = {80, 80}}));
    return tile;
}

}  // namespace

void AnswerTiles::Open() {
    // Cleared before the tiles are shown, so that marks from the last question don't appear again.
    for (const auto& tile : tiles) tile->SetSelected(false);
    for (const auto& mark : marks) mark->object->Hide();
    object->Show();
}

void AnswerTiles::Reveal(int index) { tiles[index]->SetSelected(true); }

Ref<AnswerTiles> AddPlanetTiles(Ref<Object> parent, const Placement& placement) {
    auto answers = AddTiles(parent, "GuessPlanet", placement);
    for (int kind = 0; kind < NightSky::NUM_PLANETS; ++kind) {
        // Four to a row, 272 apart: kind 5 is at (-136, -144). Tiles are added in the order of the
        // kinds, so the index that is chosen is the kind itself.
        auto tile = AddTile(answers, "PlanetTile", {kind % 4 * 272 - 408, kind < 4 ? 144 : -144}, 228, 36);
        tile->face->color = Palette::BaseDark;
        tile->Show(StarField::PlanetImage(kind));
    }
    return answers;
}

Ref<AnswerTiles> AddCountTiles(Ref<Object> parent, int count, const Placement& placement) {
    auto answers = AddTiles(parent, "GuessShootingStars", placement);
    AddShape(answers->object, "Example", Color::White, 0, {.at = {0, 150}, .size = {500, 100}, .rotation = -12})
        ->image = "./art/shooting_star.svg";
    for (int i = 0; i < count; ++i) {
        // Centred for any count: five tiles stand at -440, -220, 0, 220 and 440, four at -330,
        // -110, 110 and 330. The radius is half the size, which makes them round.
        auto tile = AddTile(answers, "CountTile", {110 * (2 * i - count + 1), -80}, 176, 88);
        tile->label->SetStyle(TypeStyle::Heading.Sized(88).In(Palette::BaseDark));
        tile->Show("", std::to_string(i + 1));
    }
    return answers;
}
