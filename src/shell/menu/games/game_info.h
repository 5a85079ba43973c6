#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Label;
class LoadLevel;
class Picture;

/// The table of every game's picture, scene and colour, and the panel that describes the game in focus.
class GameInfo : public Component {
public:
    static inline Ref<GameInfo> instance;

    /// All three are optional.
    Ref<Picture> gameImage;
    Ref<Label> gameTitle;
    Ref<Label> gameDesc;
    /// Is pointed at the scene of the game in focus.
    Ref<LoadLevel> buttonLoader;

    /// By game index, which is the id − 1.
    std::vector<std::string> gameImages;
    std::vector<std::string> gameScenes;
    std::vector<Color> gameColorCodes;
    /// Bit k is set where the game trains component k.
    std::vector<int> gameComponentFlags;

    /// For each component, a "Skill" for the games that train it and a "Dot" for the others.
    std::vector<Ref<Object>> gameComponentDisplay;
    /// The index of the game in focus.
    int currId = -1;

    static std::string TitleKey(int gameID) { return "T" + std::to_string(gameID); }
    static std::string DescriptionKey(int gameID) { return "D" + std::to_string(gameID); }

    void UpdateInfo(int gameId);
    /// Whether the app has the scene of the game in focus.
    bool IsPlayable() const;

    std::string GetGameTitle(int gameID) const;
    std::string GetGameIcon(int gameIndex) const { return gameImages.at(gameIndex); }
    /// White below 0.
    Color GetGameColorCode(int gameIndex) const { return gameIndex < 0 ? Color::White : gameColorCodes.at(gameIndex); }

    void WhenCreated() override;
    void WhenShown() override;

private:
    void ReadGames();
};
