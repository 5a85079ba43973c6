#pragma once

#include <string>

/// All that a game scene asks of the headband. Each step is skipped, and each answer is no or 0, where the scene has no
/// EEG handler or the app no bridge.
class GameHeadband {
public:
    /// The scene starts: the stream is switched on, and the mental-state series are emptied.
    static void Prepare();
    /// Timed play starts: the brain score, the graphs and the headband's own recording begin.
    static void StartRecording(int gameID, int level);
    static void PauseGraphs();
    static void ResumeGraphs();
    static void StopGraphs();
    static void StopStream();
    /// Hands a fresh set of attention values, if one waits, to the mental-state recorder.
    static void CollectMentalState();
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

    /// To the plug-in's log.
    static void WriteToLog(const std::string& message);
};
