#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "gameframework/game/game.h"
#include "games/attention/orbitrax/canyon/canyon.h"

class Game_Orbitrax_Player;
class Instruction;
class OverlapShape;
class Picture;
struct Pointer;

/// Space Run. A rocket follows the finger up a winding canyon, under fire from turrets. Rock ends the flight at once,
/// and so does the shot that takes the last shield point. The level is cleared by flying its whole distance.
class Game_Orbitrax : public Game {
public:
    /// How many map units are seen from the lower edge to the upper.
    static constexpr float ContainerSize = 1648;
    /// Map units a second.
    static constexpr float scrollSpeed = 200;

    // Set in the scene
    /// Measured in map units, from the middle of the lower edge.
    Ref<Object> Container;
    Ref<Picture> sky;
    /// The rock beyond both sides of the map.
    Ref<Object> cliffs, cliffLandmarks;
    /// Lies across the canyon at the end of the flight.
    Ref<Object> finishLine;
    /// Waits behind the finish.
    Ref<Object> station;
    Ref<Game_Orbitrax_Player> Player;
    /// Runs along the path.
    Ref<Object> Target;
    Ref<Object> Projectiles;
    /// Shows a sign for each shield point.
    Ref<Object> ShieldIndicator;
    /// Climbs its thread with the distance flown.
    Ref<Object> progressBead;
    Ref<Instruction> instruction;
    Ref<SoundSource> turretSound;
    // Templates. Empty cells have none.
    Ref<Object> Tile, Ledge, Turret, Projectile, ShieldPickup, shieldPoint, star, pathMark;
    std::array<Ref<Object>, CanyonLayout::LOOKS> Subtiles;
    /// Stands on the rock, two cells wide and high.
    Ref<Object> landmark;

    int Shield = 3;
    int gameDistance = 0;
    Canyon canyon;
    /// The middle of the top tile's lower edge, in the container.
    Vec2 CurrentPos;

    Event_Game gameType() const override { return Event_Game::GORB; }

    Vec2 InContainer(Vec2 inCanyon) const { return inCanyon + CurrentPos - Vec2(CanyonLayout::SIDE / 2, 0); }
    Vec2 ShipInCanyon() const;

    // The finger that came down or moved last steers. To tremble is not to move, and a thumb at the screen's edge,
    // which may only hold the tablet, takes the rocket from no finger further in.
    void PointerDown(const Pointer& pointer);
    void Drag(const Pointer& pointer);
    void PointerUp(const Pointer& pointer);
    /// With a shot or a pickup.
    void OnPlayerCollision(Ref<OverlapShape> other);
    void SpawnProjectile(Vec2 position, Vec2 velocity);
    void PlayShotSound(const std::string& clip);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void EventEnd() override;
    bool KeepsBehaviourRecord() const override { return false; }
    Outcome Judge() const override;

    void LevelUpdate();
    Routine TellTask();
    void PlayStep();
    void Steer();
    void SetShield(int points);
    void UpdateShield();
    bool ShipTouchesRock() const;
    /// The path's place at that height, in the container.
    float CourseX(float height) const;
    bool DistanceIsCovered() const { return Distance > static_cast<float>(gameDistance); }

    // What the flight shows
    void ShowProgress();
    void ShowCourse();
    void LeadTheWay();
    Routine LeaveStar();
    void MoveFinish(float scrolled);
    void PlaceStation();
    Routine FlyIntoStation();

    // The tiles
    void ShowPlace();
    void FurnishCliffs();
    void ScrollCliffs(float scrolled);
    void BuildStart();
    void BuildTopTile(const CanyonLayout& layout);
    void AddLedges();
    void AddJointLedges();
    void AddPathMarks();
    bool IsRoomForLandmark(int row, int column) const;
    Ref<Object> AddLandmark(Ref<Object> ground);
    /// Gives the number of turret cells that stay free.
    int PlaceTurrets();
    void NextTile();
    void NextRound();
    void PlaceMap();

    std::vector<CanyonLayout> Levels;
    Ref<Object> TopTile;
    Ref<Object> BottomTile;
    int scorePerSec = 100;
    int distancePerRound = 1000;
    /// For the next tile.
    int NumTurrets = 0;
    int gameRound = 1;
    size_t landmarksPlaced = 0;
    float Distance = 0;
    float travelDistanceCurrentRound = 0;
    /// It is at `MovePlayerTo` in the container.
    std::optional<int> steeringFinger;
    bool steersFromEdge = false;
    Vec2 MovePlayerTo;
    /// Where each finger was when it last came down or moved.
    std::map<int, Vec2> restingPlaces;
    int c_correct = 0;
    /// Why the flight ended early.
    std::string failureKey;
    /// Seconds since the rocket left a star behind.
    float starTime = 0;
};
