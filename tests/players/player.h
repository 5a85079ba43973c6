#pragma once

#include <cstddef>
#include <limits>
#include <memory>
#include <string>

#include "engine/core/object.h"

class Driver;

/// What sets a game apart in the test that all games share.
struct GameTraits {
    bool needsHeadband = false;
    /// Without it, even the worst play completes its level.
    bool canBeFailed = true;
    /// Who leaves in mid-level goes on there with the same points.
    bool isResumed = false;
    /// How often a faultless player may have to begin a level, where not every deal can be won.
    int deals = 1;
};

/// Who plays: how much they keep in mind, how surely they think, and how quick and sure their hands are.
struct Person {
    static constexpr float ALL = std::numeric_limits<float>::infinity();

    /// How many things they remember that they have seen, and that they could tell themselves in words.
    float seen = ALL;
    float told = ALL;
    /// The share of steps of thought that go wrong.
    float lapses = 0;
    /// No two touches follow each other more quickly.
    float reachSeconds = 0.4f;
    /// The share of moves that go wrong by themselves.
    float slips = 0;
};

/// What a move asks of a person's mind: what they must have kept in it, from how many answers they guess what they have
/// forgotten, and how many steps they must think right on the spot. Each of these is a picture to turn or mirror, a sum
/// to reckon, one thing to find among many, a gap or a way to judge, or a choice under pressure. What the eye leads the
/// hand to is none.
struct Thought {
    std::ptrdiff_t seen = 0;
    std::ptrdiff_t told = 0;
    /// 0 where there is nothing to guess from.
    std::ptrdiff_t answers = 0;
    std::ptrdiff_t steps = 0;
};

/// Plays one game as a person would: it reads the game's state in place of looking, and touches the screen.
class Player {
public:
    /// Who plays from now on.
    static inline Person person;

    /// Makes a class the player of a scene, at the top level of its source: `const Player::Entry<BellsPlayer>
    /// BELLS("bells")`.
    template <class Kind>
    struct Entry {
        explicit Entry(const std::string& scene, GameTraits traits = {}) {
            Register(scene, []() -> std::unique_ptr<Player> { return std::make_unique<Kind>(); }, traits);
        }
    };

    /// Plays the game on show until its score panel is up, or for about so many seconds if that is sooner. With a skill
    /// of 1 the player errs only to end a level that is won, with 0 at every chance. In a drive: `play SKILL
    /// [SECONDS]`.
    static void PlayLevel(Driver& driver, float skill, float seconds = std::numeric_limits<float>::infinity());
    /// Past the tutorial and the intro, as far as they are still to come, to where the next touch starts the countdown.
    static void GetReady(Driver& driver);
    /// Only gets timed play going: past the tutorial, the intro and the countdown, as far as they are still to come.
    static void BeginPlay(Driver& driver);
    /// Fails for a scene without a player.
    static GameTraits TraitsOf(const std::string& scene);

    virtual ~Player() = default;

protected:
    /// Makes one move, if there is one to make. It is called again and again during timed play.
    virtual void Move(Driver& driver) = 0;
    /// Whether this is the time for a mistake. Those for want of skill are spread evenly, so that a result does not
    /// depend on luck. What a person forgets or thinks wrong, and when they slip, is left to chance.
    bool Errs(Thought thought = {});

    // Each takes the time to reach first.
    static void Tap(Driver& driver, Ref<Object> object);
    static void Drag(Driver& driver, Ref<Object> from, Ref<Object> to);

private:
    using Maker = std::unique_ptr<Player> (*)();
    static void Register(const std::string& scene, Maker make, GameTraits traits);

    float errorRate = 0;
    float errorsOwed = 0;
};
