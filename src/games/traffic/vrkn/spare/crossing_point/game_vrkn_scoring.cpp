/*
 * Ends the walk of each person who arrives and tells the game where that was. Hits come in through
 * `played`, which the pedestrian sets and the frame step clears.
 */
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_scoring.h"

#include <utility>

#include "engine/sound/sound_source.h"
#include "engine/world/overlap_shape.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "shell/audio/audio_manager.h"

void Game_VRKN_Scoring::WhenCreated() { Get<OverlapShape>()->entered += {this, &Game_VRKN_Scoring::Enter}; }

void Game_VRKN_Scoring::Enter(Ref<OverlapShape> other) {
    if (other->object->tag != "Pedestrian") return;
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>());
    game->Crossed = true;
    game->x = object->at.x;
    game->y = object->at.y;
    other->object->Destroy();
}

void Game_VRKN_Scoring::EveryFrame() {
    for (const auto& shape : Get<OverlapShape>()->Touching()) shape->object->Destroy();
    // The exchange clears the flag, so a hit costs 150 once and not in every frame.
    if (std::exchange(played, false)) game->score -= 150;
}
