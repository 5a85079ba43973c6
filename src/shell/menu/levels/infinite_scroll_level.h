#pragma once

#include <vector>

#include "engine/core/component.h"

class IntroGame;
class ScrollView;

/// The row of levels in a game's intro, which comes to rest with one of them centred. A tap on that one starts the
/// game. It sits on the content of a scroll view, whose events are bound to it; a level's tap goes to `MoveToCenter`.
class InfiniteScrollLevel : public Component {
public:
    /// The content is as wide as this for each open level.
    static constexpr float LEVEL_WIDTH = 390;

    /// From level 1 on; each carries a `LevelSelectButton`. The row is centred on one when its x is minus the button's.
    std::vector<Ref<Object>> buttons;
    /// The centre mark, which carries the scroll view.
    Ref<Object> center;
    Ref<IntroGame> introGame;
    /// The button nearest to the centre: the chosen level − 1.
    int minButtonNum = 0;
    /// The highest open level.
    int maxLevel = 1;
    /// The next glide does not start the game.
    bool ignoreLoad = false;

    /// Sets the row up, each time the intro is shown.
    void AwakeInit(bool b_levelUp = false);
    void SetLevelButton(int levelachieved) { maxLevel = levelachieved; }
    /// Opens the button of that index.
    void UnlockLevel(int level);
    void MoveToCenter(int choice);
    /// Takes the content one smooth step towards that x, and selects the nearest button.
    void LerpToButton(float position);

    // The scroll view's events
    void OnUpdate();
    void StartDrag();
    void EndDrag();

    void WhenHidden() override { moving = dragging = b_dragDown = false; }

private:
    void FollowDirection();
    int NearestButton() const;
    void SetLook(int index, bool selected);
    Routine Settle();
    Routine Glide(int choice);

    int prevButton = 0;
    bool moving = false;
    /// A drag is under way or has not settled; the finger is still down.
    bool dragging = false;
    bool b_dragDown = false;
    /// When the last drag began: the nearest button, and the pointer's x in pixels.
    int startIndex = 0;
    float touchPos = 0;
    float lastPos = 0;
    /// The way the finger set off: 1 to the right, −1 to the left, 0 not yet.
    int direction = 0;
    /// The finger has turned back since.
    bool b_ignoreMovement = false;
};
