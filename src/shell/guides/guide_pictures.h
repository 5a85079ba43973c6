#pragma once

#include "engine/core/object.h"

// The pictures of the first-run guides. Each fills a frame of 760 by 300.

void DrawFiveSkills(Ref<Object> frame);
void DrawGameCards(Ref<Object> frame);
void DrawSettings(Ref<Object> frame);
void DrawAttentionCurve(Ref<Object> frame);
void DrawWearer(Ref<Object> frame);
void DrawWayToDevice(Ref<Object> frame);
