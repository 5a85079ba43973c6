#pragma once

#include <memory>
#include <string>

class Driver;

/// Plays one game as a person would: it reads the game's state in place of looking, and touches the screen.
class Player {
public:
    /// Makes a class the player of a scene, at the top level of its source: `Player::Entry<BellsPlayer>
    /// entry("bells")`.
    template <class Kind>
    struct Entry {
        explicit Entry(const std::string& scene) {
            Register(scene, []() -> std::unique_ptr<Player> { return std::make_unique<Kind>(); });
        }
    };

    /// Plays the game on show until its score panel is up. With a skill of 1 the player never errs, with 0 at every
    /// chance. In a drive this is the step `play SKILL`.
    static void PlayLevel(Driver& driver, float skill);
    /// Only gets timed play going: past the tutorial, the intro and the countdown, as far as they are still to come.
    static void BeginPlay(Driver& driver);

    virtual ~Player() = default;

protected:
    /// Makes one move, if there is one to make. It is called again and again during timed play.
    virtual void Move(Driver& driver) = 0;
    /// Whether this is the time for a mistake. They are spread evenly, so that a result does not depend on luck.
    bool Errs();

private:
    using Maker = std::unique_ptr<Player> (*)();
    static void Register(const std::string& scene, Maker make);

    float errorRate = 0;
    float errorsOwed = 0;
};
