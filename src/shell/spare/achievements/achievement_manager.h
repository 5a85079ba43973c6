#pragma once

#include <map>
#include <memory>

#include "engine/core/component.h"

class Achievement;
class Picture;

/// Keeps the achievements by their type, and counts how often each was reached. The first one lives through all scenes.
class AchievementManager : public Component {
public:
    using List = std::map<int, std::shared_ptr<Achievement>>;

    static Ref<AchievementManager> Instance() { return instance; }
    static List& GetAchvList() { return AchievementsList; }

    /// The number of types.
    int ACH_TOTAL = 0;
    /// Is handed to every achievement that is added.
    Ref<Picture> VisualAchievement;
    std::map<int, int> AchievementCtTracker;

    /// Begins to count every type.
    void Populate();
    /// A type keeps its first achievement.
    void AddAchievement(std::shared_ptr<Achievement> achievement);
    /// Counts a type that is both counted and added.
    void RegisterAchievement(int type);

    void WhenCreated() override;

private:
    static inline Ref<AchievementManager> instance;
    static inline List AchievementsList;
};

// The managers of the games with two tasks at once, the pyramid of cards, the dot patterns, the ducks and the plates.
class Ach_GAME_TW : public AchievementManager {};
class Ach_GAME_CV : public AchievementManager {};
class Ach_GAME_SC2 : public AchievementManager {};
class Ach_GAME_PV : public AchievementManager {};
class Ach_GAME_PT : public AchievementManager {};
