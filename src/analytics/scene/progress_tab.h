#pragma once

struct AppScreen;
struct TabBar;

/// Fills the progress tab: the overview of the five skills with its help, and the view of one skill.
void AddProgressTab(const TabBar& tabs, const AppScreen& screen);
