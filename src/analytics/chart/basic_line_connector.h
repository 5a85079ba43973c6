#pragma once

#include <string>

#include "engine/core/component.h"

class Label;
class Picture;

/// What the progress chart shows: sessions on a thread with the levels floating over them, or one of the two.
enum class GraphDisplayMode { Both, GameSession, Level };

/// One point of the progress chart: a dot that rises to its value on unscaled time, the line to the next point that
/// has one, and the period's label.
class BasicLineConnector : public Component {
public:
    /// What a point stands for.
    struct Reading {
        GraphDisplayMode mode = GraphDisplayMode::Both;
        /// The dot's sessions or level, and what the full height stands for.
        int value = 0;
        int maxValue = 0;
        /// The highest level, and the game in which it was played.
        int level = 0;
        int gameID = 0;
    };

    // Set in the scene

    /// Its place among the periods.
    int slot = 0;
    /// The moving dot. It is turned so that its line points at the next.
    Ref<Object> currentDot;
    /// Its children. The newest point shows `latestDot` in place of `spriteDot`.
    Ref<Object> line;
    Ref<Picture> spriteDot, latestDot;
    /// The level, where the moving dot shows the sessions.
    Ref<Picture> floatingDot;
    Ref<Label> timeText;
    /// The numbers inside the moving dot and the floating one.
    Ref<Label> dotScore, floatingScore;
    std::string dotHollow, dotQuiet, dotFull, dotSpecial;

    /// It is the newest point that has a value.
    bool b_lastDot = false;

    /// Leaves nothing but the period's label.
    void Clear(std::string time);
    /// Lets the dot rise. The line of the previous point, if there is one, follows it.
    void UpdateGraph(Reading shown, Ref<BasicLineConnector> previousDotScript, bool last);

    bool HasValue() const { return currentDot->IsActive(); }
    /// The height of its higher dot.
    float Top() const;
    /// Its values in words. The game is that of the level; the sessions are of all games.
    std::string Description() const;

private:
    Routine Rise(Ref<BasicLineConnector> previous);
    void ShowValues();
    void ShowFloatingDot();
    void UpdateGraphPosition();
    void UpdateDotStyles();
    float HeightOf(int value, int maxValue) const;
    /// How far each of the two dots stands beside the middle, so that neither covers the other.
    float StepAside(float dotHeight) const;

    Reading reading;
    Ref<BasicLineConnector> nxtDotScript;
};
