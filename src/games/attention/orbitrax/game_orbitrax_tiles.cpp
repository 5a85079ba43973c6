/*
 * Builds the canyon from two stacked square tiles and keeps it going as the rocket climbs. TopTile
 * and BottomTile hold the objects, canyon.top and canyon.bottom the matching layouts, and both
 * pairs have to move on together. Heights count from the lower edge of the top tile, and
 * CurrentPos carries them into the container. BuildStart lays the first two tiles; later NextTile
 * turns the top tile into the bottom one and builds another above it, and PlaceMap puts both in
 * place.
 */
#include <algorithm>

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/angle_of.h"
#include "games/attention/orbitrax/canyon/canyon_place.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_progressive_object.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_projectile.h"
#include "games/attention/orbitrax/canyon/game_orbitrax_turret.h"
#include "games/attention/orbitrax/game_orbitrax.h"

using enum TrackEventType;

namespace {

constexpr int CLIFF_COLUMNS = 3;
constexpr int CLIFF_ROWS = 5;
// Five rows of 412 make a cycle of 2060 units, after which ScrollCliffs repeats.
constexpr Vec2 CLIFF_SPACING{275, 412};

}  // namespace

// The colours go onto the templates, so this has to run before the tiles that should wear them are
// copied.
void Game_Orbitrax::ShowPlace() {
    const CanyonPlace& place = CanyonPlace::OfLevel(level);
    sky->color = place.sky;
    for (int look = CanyonLayout::FIRST_ROCK; look < CanyonLayout::LOOKS; ++look)
        Subtiles[look]->Get<Picture>()->color = place.rock;
    Ledge->Get<Picture>()->image = "./art/" + place.ledge + ".svg";
    for (const auto& cliff : cliffs->All<Picture>()) cliff->color = place.rock;
    FurnishCliffs();
}

// Two things in a row share a place, mirrored across the canyon. For i = 9, column 1 and row 1
// give 412.5 units beyond the left wall at a height of 1.4 * 412 = 576.8.
void Game_Orbitrax::FurnishCliffs() {
    for (int i = 0; i < 2 * CLIFF_COLUMNS * CLIFF_ROWS; ++i) {
        const int column = i / 2 % CLIFF_COLUMNS;
        const int row = i / 2 / CLIFF_COLUMNS;
        const float fromCanyon = CanyonLayout::SIDE / 2 + (static_cast<float>(column) + 0.5f) * CLIFF_SPACING.x;
        const Ref<Object> thing = AddLandmark(cliffLandmarks);
        thing->at = {i % 2 == 0 ? fromCanyon : -fromCanyon,
                     (static_cast<float>(row) + 0.4f * static_cast<float>(column)) * CLIFF_SPACING.y};
        // Of a mirrored pair, at most one is large, as i and i + 1 can't both be multiples of 3.
        thing->SetScale(i % 3 == 0 ? 1.3f : 0.95f);
    }
}

// What leaves below comes in again above.
void Game_Orbitrax::ScrollCliffs(float scrolled) {
    // The wrap happens half a spacing below the edge, out of sight. A thing at -200 that scrolls
    // by 10 comes in again at 1850, not at -210.
    constexpr float HIDDEN = CLIFF_SPACING.y / 2;
    for (const auto& thing : cliffLandmarks->Children())
        thing->at.y = Repeat(thing->at.y + HIDDEN - scrolled, CLIFF_ROWS * CLIFF_SPACING.y) - HIDDEN;
}

// It is in sight at once, and the canyon comes from below it as wide as it begins.
void Game_Orbitrax::BuildStart() {
    CanyonLayout below = Levels.front();
    // The last row is a tile's lowest. With every row below equal to it, the joint of the two
    // tiles opens no rock face and needs no joint ledges.
    below.cells.fill(below.cells.back());
    for (const CanyonLayout& layout : {below, Levels.front()}) {
        // The second pass moves the tile of the first one down, so the order of the two layouts
        // matters.
        BottomTile = TopTile;
        canyon.bottom = canyon.top;
        BuildTopTile(layout);
        for (const auto& cell : TopTile->Children()) cell->Show();
    }
}

// The layout goes into canyon.top first, because the ledges, landmarks and path marks are all
// worked out from it. Ledges are added before the cells and path marks after them, which sets what
// covers what.
void Game_Orbitrax::BuildTopTile(const CanyonLayout& layout) {
    canyon.top = layout;
    TopTile = Copy(Tile);
    AddLedges();
    const auto cells = TopTile->Get<Game_Orbitrax_ProgressiveObject>();
    for (int row = 0; row < CanyonLayout::TILE_SIZE; ++row) {
        for (int column = 0; column < CanyonLayout::TILE_SIZE; ++column) {
            const Ref<Object> look = Subtiles[layout.cells[row][column]];
            if (!look) continue;
            Ref<Object> cell = Copy(look, cells->object);
            cell->at = CanyonLayout::CentreOf(row, column);
            // The offset is the cell's upper left corner. A landmark is two cells wide, so it
            // covers just the four cells that IsRoomForLandmark checks.
            if (IsRoomForLandmark(row, column)) AddLandmark(cell)->at = Vec2(-0.5f, 0.5f) * CanyonLayout::SUBTILE_SIZE;
            cell->Hide();
        }
    }
    AddPathMarks();
    cells->StartRoutine(cells->ActivateObjects());
}

// They lie under the rock and jut out a little, as its lit edge.
void Game_Orbitrax::AddLedges() {
    // AddJointLedges finds this child by its name after the tile has become the bottom one.
    const Ref<Object> ledges = TopTile->AddChild("Ledges");
    for (int row = 0; row < CanyonLayout::TILE_SIZE; ++row) {
        for (int column = 0; column < CanyonLayout::TILE_SIZE; ++column) {
            if (!canyon.top.IsRockFace(row, column)) continue;
            Ref<Object> ledge = Copy(Ledge, ledges);
            ledge->at = CanyonLayout::CentreOf(row, column);
            if (row + 1 < CanyonLayout::TILE_SIZE) continue;
            // The lowest must not reach over the rock of the tile below.
            const float jut = (ledge->size.y - CanyonLayout::SUBTILE_SIZE) / 2;
            // Taking one jut off the height and raising the centre by half of it keeps the upper
            // edge where it was and ends the ledge level with the tile.
            ledge->size.y -= jut;
            ledge->at.y += jut / 2;
        }
    }
}

// The faces that only the meeting of two tiles lays open. They lie under the rock of both.
void Game_Orbitrax::AddJointLedges() {
    const Ref<Object> ledges = BottomTile->FindBelow("Ledges");
    for (int column = 0; column < CanyonLayout::TILE_SIZE; ++column) {
        const bool isRockAbove = canyon.top.cells.back()[column] >= CanyonLayout::FIRST_ROCK;
        const bool isRockBelow = canyon.bottom.cells.front()[column] >= CanyonLayout::FIRST_ROCK;
        // Row -1 of the bottom tile is the lowest row of the top one. The ledge goes to whichever
        // side has the rock.
        if (isRockAbove != isRockBelow) Copy(Ledge, ledges)->at = CanyonLayout::CentreOf(isRockAbove ? -1 : 0, column);
    }
}

// A staggered grid, wherever the cell and the three before and above it are rock away from the canyon.
bool Game_Orbitrax::IsRoomForLandmark(int row, int column) const {
    // Row 2 allows columns 1, 4 and 7, row 5 allows 2, 5 and 8. Column 0 has no neighbour before
    // it to check.
    if (row % 3 != 2 || column == 0 || (column + row / 3 * 2) % 3 != 1) return false;
    for (int y : {row - 1, row}) {
        for (int x : {column - 1, column})
            if (canyon.top.cells[y][x] < CanyonLayout::FIRST_ROCK || canyon.top.IsRockFace(y, x)) return false;
    }
    return true;
}

// The names take turns, and the counter runs on from tile to tile. The place needs at least one
// name, or the remainder has no divisor.
Ref<Object> Game_Orbitrax::AddLandmark(Ref<Object> ground) {
    const std::vector<std::string>& names = CanyonPlace::OfLevel(level).landmarks;
    const Ref<Object> added = Copy(landmark, ground);
    added->Get<Picture>()->image = "./art/" + names[landmarksPlaced++ % names.size()] + ".svg";
    return added;
}

// They make a broken line, as in the middle of a road.
void Game_Orbitrax::AddPathMarks() {
    // Twelve marks start and end half a spacing from the tile's edges, so the line goes on evenly
    // into the next tile.
    constexpr float SPACING = CanyonLayout::SIDE / 12;
    for (float height = SPACING / 2; height < CanyonLayout::SIDE; height += SPACING) {
        const float reach = pathMark->size.y / 2;
        const Vec2 way(canyon.PathX(height + reach) - canyon.PathX(height - reach), 2 * reach);
        const Ref<Object> mark = Copy(pathMark, TopTile);
        mark->at = {canyon.PathX(height), height};
        mark->rotation = AngleOf(way) - 90;
    }
}

// Returns how many cells are left free, not how many turrets were placed: with 5 cells and 3
// turrets it gives 2.
int Game_Orbitrax::PlaceTurrets() {
    std::vector<Vec2> freeCells = canyon.top.turretCells;
    Chance::Shuffle(freeCells);
    for (int i = 0; i < NumTurrets && !freeCells.empty(); ++i, freeCells.pop_back()) {
        const auto turret = Copy(Turret, TopTile)->Get<Game_Orbitrax_Turret>();
        turret->object->at = turret->Position = freeCells.back();
    }
    return static_cast<int>(freeCells.size());
}

// Adding SIDE to CurrentPos and taking it off the turrets and shots leaves them at the same spot
// in the container. The old top tile's turrets have to be shifted before TopTile is replaced.
void Game_Orbitrax::NextTile() {
    const auto leaving = BottomTile->Get<Game_Orbitrax_ProgressiveObject>();
    for (const auto& turret : BottomTile->All<Game_Orbitrax_Turret>()) turret->object->Hide();
    leaving->StartRoutine(leaving->DestroyObject());
    // Places are measured from the new tile from now on.
    CurrentPos.y += CanyonLayout::SIDE;
    for (const auto& turret : TopTile->All<Game_Orbitrax_Turret>()) turret->Position.y -= CanyonLayout::SIDE;
    for (const auto& shot : Projectiles->All<Game_Orbitrax_Projectile>()) shot->Position.y -= CanyonLayout::SIDE;
    BottomTile = TopTile;
    canyon.bottom = canyon.top;
    BuildTopTile(Levels[Chance::Between(1, static_cast<int>(Levels.size()))]);
    AddJointLedges();

    if (travelDistanceCurrentRound > static_cast<float>(distancePerRound)) NextRound();
    // Unless a new round reads the table, the next tile gets as many turrets as this one has cells left.
    NumTurrets = PlaceTurrets();
    if (NumTurrets > 0) QueueEvent(TURRETAPPEAR);
    QueueEvent(NUMOFASTERNOID, NumTurrets);

    // A pickup comes when the shield is nearly or fully used up, and the layout has a cell for it.
    if (Shield <= 1 && !canyon.top.pickupCells.empty()) {
        QueueEvent(SHIELDPWRUPAPPEAR);
        Copy(ShieldPickup, TopTile)->at = Chance::OneOf(canyon.top.pickupCells);
    }
}

// The surplus carries over: 1040 flown of 1000 leaves 40 for the next round. In the last round the
// distance is still taken off, but the table isn't read again.
void Game_Orbitrax::NextRound() {
    travelDistanceCurrentRound -= static_cast<float>(distancePerRound);
    if (gameRound == MAX_ROUND()) return;
    ++gameRound;
    LevelUpdate();
}

// The cliffs follow sideways alone; ScrollCliffs moves their landmarks down.
void Game_Orbitrax::PlaceMap() {
    TopTile->at = InContainer({0, 0});
    BottomTile->at = InContainer({0, -CanyonLayout::SIDE});
    LeadTheWay();
    cliffs->at.x = CurrentPos.x;
}
