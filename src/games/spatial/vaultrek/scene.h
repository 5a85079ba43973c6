/*
 * Declares the builder that puts the Vaultrek game, its views and its controls under a scene
 * object.
 */
#pragma once

#include "engine/core/object.h"

void BuildVaultrekScene(Ref<Object> scene);
