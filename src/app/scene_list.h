#pragma once

/// Tells the engine every scene of the app. The first is the one that the app starts with.
void AddAppScenes();
