#pragma once

#include <ostream>
#include <string>
#include <vector>

class Driver;

/// A game of the catalogue whose folder holds a scene.
struct BuiltGame {
    int id = 0;
    std::string scene;

    static std::vector<BuiltGame> All();

    /// From the menu, as a user who has come to that level. It ends in the game's scene, before play.
    void Open(Driver& driver, int level) const;

    friend std::ostream& operator<<(std::ostream& stream, const BuiltGame& game) { return stream << game.scene; }
};
