#pragma once

#include <string>
#include <vector>

struct GameScene;

/// A picture of 4:3, and the key of the line below it.
struct HelpStep {
    std::string image;
    std::string key;
};

/// The help of a game without a tutorial: up to three steps side by side.
void AddHelpPage(const GameScene& kit, const std::vector<HelpStep>& steps);
