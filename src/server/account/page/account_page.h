#pragma once

#include "engine/core/object.h"

class AccountHandler;
class OpacityGroup;
struct AppScreen;

/// Fills `panel`, which covers the settings tab and is hidden at first, with the account page, and gives the scene the
/// page's pop-ups: the log-out check and the notice board. `settingButtons` fade out while the page is expanded.
Ref<AccountHandler> AddAccountPage(Ref<Object> panel, const AppScreen& screen, Ref<OpacityGroup> settingButtons);
