#pragma once

#include <vector>

#include "gameframework/game/game.h"
#include "games/spatial/zonivar/rules/time_question.h"

class AnswerMark;
class BannerPlane;
class CityCard;
class DrawBackground;
class FloatingPoints;
class Instruction;
class Label;
class OpacityGroup;
class SettingClock;
class WorldMap;

/// Time Zones. The player sets a clock to the time of a city, or to the time there after a flight from another.
/// Every answer that scores raises the level.
class Game_Zonivar : public Game {
public:
    // Set in the scene
    std::string citiesData;
    Ref<WorldMap> map;
    /// Covers the map with the sky, the clock and the panel.
    Ref<OpacityGroup> clockObj;
    Ref<DrawBackground> c_background;
    Ref<SettingClock> clock;
    Ref<BannerPlane> plane;
    Ref<Instruction> instruction;
    /// The panel, which repeats what the map has shown.
    Ref<CityCard> dis_cityA;
    Ref<CityCard> dis_cityB;
    /// The time difference, between the two cities.
    Ref<Label> differenceText;
    Ref<Label> questionTxt;
    Ref<Object> submitButton;
    Ref<Label> resultText;
    Ref<AnswerMark> mark;
    Ref<FloatingPoints> addscoreText;

    TimeQuestion question;

    /// While the map still shows, the time there can be worked out.
    void AskAhead();
    void FollowClock();
    /// The short hand leaves the long one anywhere, so the minutes come last.
    void GuideHand(Ref<Object> released);
    void SubmitAnswer() { submitButton->Hide(); }

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    bool KeepsBehaviourRecord() const override { return false; }
    bool RecordsEvents() const override { return false; }
    bool HasEarned() const override { return hasScored; }
    /// A restart begins where the play began, and not at the level that its answers have reached.
    void EventEnd() override {}
    /// One answer that scores is enough, since each opens a level.
    Outcome Judge() const override;
    /// Over the page with all the stamps.
    Routine GameOverBanner() override;

    void InitGame(int displayRound);
    void ShowClock();
    void ShowSky();
    Routine ShowGrade();
    /// How to set the clock, and which half of the day it must show.
    void ShowTask();
    void ExplainGrade();

    std::vector<City> cities;
    /// In any round.
    bool hasScored = false;
    /// The game clock at the last tick.
    float lastTick = 0;
};
