#pragma once

#include "engine/core/object.h"

struct AppScreen;
struct TabBar;

/// Fills the games tab: the categories, the carousel and the grid, and the keeper of their state.
void AddGamesTab(Ref<Object> scene, const AppScreen& screen, const TabBar& tabs);
