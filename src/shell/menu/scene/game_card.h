#pragma once

#include "engine/core/object.h"

class GameButtonDragClick;
class GameInfo;
class ScrollView;

/// Makes a game's button of a template: it gets the picture and the headband badge, and passes drags on to the view,
/// whose content keeps the highlight.
Ref<GameButtonDragClick> MakeGameCard(Ref<Object> button, Ref<ScrollView> view, Ref<GameInfo> info);
