#pragma once

#include <deque>
#include <vector>

/// One plate on its way.
struct Plate {
    enum class State { Shown, Hidden, Asked };

    /// Which of the level's kinds it carries.
    int platoraID = 0;
    /// From 0 at the hatch to 1 on the mat.
    float pathPosition = 0;
    State c_state = State::Shown;
    /// How far its lid has come down, from 0 to 1.
    float lid = 0;
    /// For the whole way down.
    float lidSeconds = 1;
    /// Whether it has the eye, as its dish is to be remembered.
    bool arrow = false;
};

/// The rules of the belt: plates come, follow the front one, are hidden, and wait at the end to be named.
class PlateBelt {
public:
    static constexpr int MOST_PLATES = 5;
    static constexpr float SPACING = 0.2f;
    /// The belt's clock runs this much faster than the game's.
    static constexpr float c_timerRate = 1.5f;
    /// How long the first plate waits in sight.
    static constexpr float DELAYTIME = 1;
    /// Of a lid, at an animation speed of 1.
    static constexpr float LID_SECONDS = 0.25f;

    int kinds = 1;
    int plateCount = 0;
    int hiddenAtATime = 1;
    /// In lengths of the path a second of the belt's clock.
    float playerSpeed = 1;

    /// The front one first.
    std::deque<Plate> platoraList;

    /// Which of twelve dishes are a level's kinds: never the last, and no two that may look alike.
    static std::vector<int> DrawKinds(int count);

    void Step(float seconds);
    bool IsRunning() const { return !b_stop && hold <= 0; }
    bool FrontIsAtEnd() const { return !platoraList.empty() && platoraList.front().pathPosition >= 1; }
    bool TakesAnswer() const { return !b_firstTimeMove && FrontIsAtEnd(); }
    /// Takes the front plate off, and hides the next. Gives how many are hidden after each that it hid.
    std::vector<int> Next();

private:
    void Spawn();
    void Move(float seconds);
    /// Gives whether it was hidden.
    bool FadeOut(Plate& plate);

    int platoraCount = 0;
    int c_questionMark = 0;
    float c_platoraTimer = 0;
    bool b_stop = false;
    /// The seconds for which a lid still holds the belt.
    float hold = 0;
    bool b_firstTimeMove = true;
    float f_moveTimer = 0;
};
