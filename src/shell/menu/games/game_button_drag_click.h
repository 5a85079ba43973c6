#pragma once

#include "engine/core/component.h"
#include "engine/input/pointer.h"

class GameButtons;
class GameInfo;
class InfiniteScroll;
class MenuButtonState;
class ScrollView;
class TrainingElementButton;

/// A game's button in the carousel or the grid. It passes drags on, takes a very short one for a tap, and starts its
/// game when tapped.
class GameButtonDragClick : public Component {
public:
    /// All three are optional.
    Ref<ScrollView> scrollViewContainer;
    Ref<GameInfo> gameInfo;
    Ref<GameButtons> gameButtons;
    /// On the same object.
    Ref<MenuButtonState> buttonState;
    /// The game's index.
    int gameId = 0;

    /// The carousel, if it is in one, and its place there.
    Ref<InfiniteScroll> scrollView;
    int index = 0;
    /// A tap acts only while the button is centred.
    bool b_needCenter = false;
    /// Optional: the training task that it stands for. Once that is completed, taps do nothing.
    Ref<TrainingElementButton> TrainingButton;

    void OnBeginDrag(const Pointer& pointer);
    void OnDrag(const Pointer& pointer);
    void OnEndDrag(const Pointer& pointer);
    void OnClick();
    void OnTransit();
    void ScrollToIndex();
    /// The picture gives way under the finger.
    void ShowPress(bool pressed) { object->Find("Image")->SetScale(pressed ? 0.96f : 1); }

    /// Takes the highlight off.
    void UpdateButtonState(bool _play = false);
    /// Makes it the first button of a new row.
    void UpdateButtonEnable();
    /// Puts its game in focus, with or without the highlight.
    void UpdateInfo(bool b_update);

    void WhenHidden() override { dragging = false; }

private:
    void StartGame();
    void Describe();

    bool dragging = false;
};
