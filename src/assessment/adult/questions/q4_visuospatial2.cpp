/*
 * Puts ten turned digits on the tiles, some of them mirrored, and scores the confirmed picks by
 * how many are mirrored.
 */
#include "assessment/adult/questions/q4_visuospatial2.h"

#include "assessment/adult/questions/multiple_choice.h"
#include "engine/canvas/label.h"

namespace {

constexpr float FIGURE_SCALE = 0.7f;

}  // namespace

void Q4_Visuospatial2::BeginRound(int) {
    deal = MirrorRound::Deal();
    for (int i = 0; i < MirrorRound::TILES; ++i) {
        const MirrorRound::Tile& tile = deal.tiles[i];
        Ans[i]->text = std::to_string(tile.digit);
        Ans[i]->object->rotation = static_cast<float>(tile.angle);
        // A negative x scale is what mirrors the digit.
        Ans[i]->object->scale = {tile.mirrored ? -FIGURE_SCALE : FIGURE_SCALE, FIGURE_SCALE, 1};
    }
    tiles->Open(MirrorRound::MIRRORED);
}

void Q4_Visuospatial2::CompareAns() {
    if (!tiles->Confirm()) return;
    int found = 0;
    // Wrong picks take nothing off: three mirrored tiles and two plain ones give 3.
    for (int index : tiles->Selected()) found += deal.tiles[index].mirrored;
    Answer(found);
}
