#pragma once

#include "engine/core/object.h"

class loadingBarInstances;
struct AppScreen;

/// Adds the guides to the app and to the headband, and "Guides", which shows a new user the one and then the other.
void AddFirstRunGuides(Ref<Object> scene, const AppScreen& screen, Ref<loadingBarInstances> loadingBars);
