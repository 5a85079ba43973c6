#pragma once

#include "engine/core/object.h"

// The pages of the gallery, the one place to look at when a control or the drawing changes. Each fills `page`.

void AddBarsPage(Ref<Object> page);
void AddControlsPage(Ref<Object> page);
void AddDiagramsPage(Ref<Object> page);
void AddGraphicsPage(Ref<Object> page);
void AddInputsPage(Ref<Object> page);
void AddLanguagesPage(Ref<Object> page);
void AddLauncherPage(Ref<Object> page);
void AddMeshesPage(Ref<Object> page);
void AddPanelsPage(Ref<Object> page);
void AddPatternsPage(Ref<Object> page);
void AddPeoplePage(Ref<Object> page);
void AddQuadrantsPage(Ref<Object> page);
void AddTasksPage(Ref<Object> page);
