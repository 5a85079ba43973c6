#pragma once

#include <string>

#include "engine/core/object.h"
#include "shell/mascot/speech_bubble.h"

class Mascot;

/// The mascot alone, 520 by 440 unless sized. It takes no touches.
Ref<Mascot> AddMascot(Ref<Object> parent, std::string name, Placement placement = {});

/// The mascot with its own bubble, "SpeechBubble", at its right. The bubble is its child, and so moves and scales with
/// it; a mascot that gets mirrored needs bubbles that stand beside it.
Ref<Mascot> AddSpeakingMascot(Ref<Object> parent, std::string name, const Placement& placement = {},
                              float bubbleWidth = 800, Color bubbleColor = Palette::White);

/// The resource of one of the figure's layers.
std::string MascotLayer(const std::string& layer);
