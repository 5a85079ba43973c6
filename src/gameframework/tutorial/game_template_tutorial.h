#pragma once

#include "gameframework/tutorial/game_game_name_tutorial.h"

/// The base of a tutorial that plays in two scenes, with a large speech bubble and two small ones.
class Game_Template_Tutorial : public Game_GameName_Tutorial {
public:
    // Set in the scene
    Ref<OpacityGroup> sceneObj;
    Ref<OpacityGroup> sceneObj2;
    Ref<Object> mainSpeechBubble, subSpeechBubble, subSpeechBubble2;
    Ref<Label> mainSpeechText, subSpeechText, subSpeechText2;
};
