#pragma once

#include "engine/core/object.h"

class FigurePainter;
class IQtestPanel;
class Q1_ImmediateMemory;
class Q2_MemoryData;
class Q3_Visuospatial;
class Q4_Visuospatial2;
class Q5_DigitSpan;
class Q6_Coding;
class Q7_DelayMemory;

// The panels of the adult assessment. Each is hidden, and has yet to be given its controller.

Ref<Q1_ImmediateMemory> AddWordsPanel(Ref<Object> parent);
Ref<Q2_MemoryData> AddOrientationPanel(Ref<Object> parent);
Ref<Q3_Visuospatial> AddRotationPanel(Ref<Object> parent);
Ref<Q4_Visuospatial2> AddMirroredDigitsPanel(Ref<Object> parent);
Ref<Q5_DigitSpan> AddDigitSpanPanel(Ref<Object> parent);
Ref<Q6_Coding> AddCodingPanel(Ref<Object> parent);
Ref<Q7_DelayMemory> AddDelayedWordsPanel(Ref<Object> parent, Ref<Q1_ImmediateMemory> words);
Ref<IQtestPanel> AddPatternPanel(Ref<Object> parent, bool showIQResults = false);

/// The pattern test's pictures and templates.
Ref<FigurePainter> AddFigurePainter(Ref<Object> parent);
/// Gives a figure the twenty sticks as its parts.
void AddSticks(Ref<Object> figure);
