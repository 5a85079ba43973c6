/*
 * Fills the field with props and animals as a `Pasture` has dealt them, and acts on the herd as a
 * whole. `InitPool` comes first: it deals the pasture and lays the props, which then stay, while
 * the animals are made afresh by `SpawnAnimals` for each new herd. `DisplayShapes_List` holds the
 * present herd, and the methods for swapping, resetting and hopping all work on it. `AddField`
 * builds the two templates that are copied for this.
 */
#include "games/decision/herdling/field/game_herdling_pool_manager.h"

#include <utility>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "engine/text/strings.h"
#include "gameframework/feedback/answer_mark.h"
#include "games/decision/herdling/field/game_herdling_button_index.h"
#include "shell/kit/kit.h"

namespace {

/// The animal that solved the round has landed by then.
constexpr float TAP_HOP_SECONDS = 0.5f;
// How long a wave takes from the left edge of the field to the right.
constexpr float WAVE_SECONDS = 0.3f;
/// Of the head's picture, which fills the upper right of the animal's.
constexpr Vec2 NECK{0.38f, 0.27f};

}  // namespace

void Game_Herdling_PoolManager::InitPool(const HerdlingLevel& level) {
    pasture = Pasture::Deal(level);
    for (const Pasture::Thing& thing : pasture.props) {
        Ref<Object> prop = Copy(propTemplate);
        prop->name = Pasture::PROP_KINDS[thing.kind].name;
        // The file is named after the prop's kind, in lower case.
        prop->Get<Picture>()->image = "./art/props/" + Strings::Lower(prop->name) + ".svg";
        prop->at = thing.place;
        prop->size = thing.size;
        prop->scale.x = thing.mirrored ? -1 : 1;
    }
    // On a changing field the animals are made but stay inactive for now; in the other game types
    // they are seen at once.
    SpawnAnimals(level.GameType != HerdlingLevel::CHANGING_FIELD);
}

void Game_Herdling_PoolManager::RespawnNewAnimalsOnly(const HerdlingLevel& level) {
    pasture.RespawnNewAnimalsOnly(level);
    SpawnAnimals(true);
}

void Game_Herdling_PoolManager::SpawnAnimals(bool shown) {
    animalRectParent->DestroyChildren();
    // Emptied together with the parent, or it would go on naming animals that are destroyed.
    DisplayShapes_List.clear();
    for (const Pasture::Thing& thing : pasture.animals) {
        auto animal = Copy(animalTemplate)->Get<Game_Herdling_ButtonIndex>();
        // The size before the animal is added, and so its own position in the list.
        animal->ButtonIndex = static_cast<int>(DisplayShapes_List.size());
        animal->object->name = "Animal" + std::to_string(animal->ButtonIndex);
        animal->Stand(thing);
        animal->object->SetActive(shown);
        DisplayShapes_List.push_back(animal);
    }
}

void Game_Herdling_PoolManager::Swap(std::array<int, 2> pair) {
    // The places change hands, but not the entries, so `ButtonIndex` still agrees with the list.
    std::swap(DisplayShapes_List[pair[0]]->object->at, DisplayShapes_List[pair[1]]->object->at);
}

// Clears the marks of a round from animals that stay for the next one. Newly spawned ones do not
// need it.
void Game_Herdling_PoolManager::ResetPreviousAnimalButtons() {
    for (const auto& animal : DisplayShapes_List) {
        animal->Clicked = false;
        animal->ring->Hide();
        animal->tick->object->Hide();
    }
}

void Game_Herdling_PoolManager::FadeHerd(float alpha) { Tween::Fade(animalRectParent, alpha, 0.15f); }

void Game_Herdling_PoolManager::HopInTurn() {
    for (const auto& animal : DisplayShapes_List)
        animal->StartRoutine(
            animal->HopLater(TAP_HOP_SECONDS + WAVE_SECONDS * (animal->object->at.x / Pasture::SIZE.x + 0.5f)));
}

Routine Game_Herdling_PoolManager::Frolic() {
    for (int wave = 0; wave < 3; ++wave) {
        HopInTurn();
        // Longer than the half second of a hop, so each animal has landed before its next one.
        co_await Seconds(1.2f);
    }
}

Ref<Game_Herdling_PoolManager> AddField(Ref<Object> parent, Vec2 at) {
    auto field = parent->AddChild("Field", {.at = at, .size = Pasture::SIZE})->Add<Game_Herdling_PoolManager>();
    field->propTemplate = AddShape(field->object->AddChild("EnvironmentList"), "Prop", Color::White, 0, {})->object;
    field->propTemplate->SetAside();

    field->animalRectParent = field->object->AddChild("DisplayShapesList");
    // `FadeHerd` fades this parent, and the whole herd with it.
    field->animalRectParent->Add<OpacityGroup>();
    // Clear, as it serves to take the taps; `Stand` gives each copy its size.
    field->animalTemplate = AddBox(field->animalRectParent, "Animal", Color::Clear, 0)->object;
    auto animal = field->animalTemplate->Add<Game_Herdling_ButtonIndex>();
    // Reaches 20 beyond the animal's rectangle on every side.
    auto ring = AddShape(animal->object, "Ring", Palette::Sun, Picture::ROUND, Filling(Margins::All(-20)));
    ring->stroke = 14;
    AddShape(ring->object, "Glow", Palette::Sun.WithAlpha(0.35f), Picture::ROUND, Filling(Margins::All(14)));
    animal->ring = ring->object;
    animal->ring->Hide();
    // It is larger than the animal's rectangle, and is tapped wherever it is seen.
    animal->picture = AddBox(animal->object, "Picture", Color::White, 0);
    // A child of the picture, so that it hops and is mirrored with the body. Its pivot is the
    // neck, about which grazing turns it.
    animal->head =
        AddShape(animal->picture->object, "Head", Color::White, 0, {.anchors = {{0.4f, 0.4f}, {1, 1}}, .pivot = NECK});
    animal->tick = AddAnswerMark(animal->object, {.at = Game_Herdling_ButtonIndex::MARK_OFFSET, .size = {88, 88}});
    // `PlaySound` looks for the source on the animal itself.
    animal->object->Add<SoundSource>();
    animal->field = field;
    animal->object->Add<Button>()->clicked += {animal, &Game_Herdling_ButtonIndex::OnClick};
    field->animalTemplate->SetAside();
    return field;
}
