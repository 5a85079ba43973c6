#pragma once

#include <optional>
#include <string>

#include "engine/math/color.h"

/// All that a game scene asks of the headband. Each step is skipped, and each answer is no or 0, where the app has no
/// EEG handler or no bridge.
class GameHeadband {
public:
    // The colours of marks: a step of the game, a success, and an error.
    static constexpr Color STEP_MARK{1, 0.92156863f, 0.015686275f};
    static constexpr Color RIGHT_MARK{0, 1, 0};
    static constexpr Color WRONG_MARK{1, 0, 0};
    static constexpr Color AnswerColor(bool right) { return right ? RIGHT_MARK : WRONG_MARK; }

    /// The scene starts: the stream is switched on, and the mental-state series are emptied.
    static void Prepare();
    /// Timed play starts: the brain score, the graphs and the headband's own recording begin.
    static void StartRecording(int gameID, int level);
    static void PauseGraphs();
    static void ResumeGraphs();
    static void StopGraphs();
    static void StopStream();
    /// Tells the plug-in alone: nothing is scored or recorded, and a lost signal goes unnoticed.
    static void SwitchStream(bool on);
    /// Takes the stream as stopped, without telling the plug-in.
    static void ForgetStream();
    /// Hands a fresh set of attention values, if one waits, to the mental-state recorder.
    static void CollectMentalState();
    /// The same, and gives the greatest of its first four values.
    static std::optional<float> TakeAttention();
    /// The same, or `latest` where none waits; 0 without a connection.
    static float TakeAttentionAfter(float latest);
    /// Marks the present moment in the play's graphs and in the session's events.
    static void MarkGraph(const std::string& name, Color color);
    /// Of the play, from 0 to 100.
    static float BrainScore();

    static bool IsConnected();
    /// It streams, and lies the way it does on a head.
    static bool IsWorn();
    /// It is connected and worn, and a channel has contact.
    static bool HasUsableSignal();
    /// It streams, but nothing usable has come for more than `Game::NOSIGNAL_TIME`.
    static bool HasLostSignal();
    static void RestartNoSignalClock();
};
