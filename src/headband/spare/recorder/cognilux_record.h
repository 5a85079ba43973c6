#pragma once

#include "engine/core/component.h"

class Label;

/// A plain switch for the headband's stream, which it labels with the time of its start.
class cogniluxRecord : public Component {
public:
    // Set in the scene
    Ref<Label> buttonText;
    Ref<Object> playImage;
    Ref<Object> pauseImage;

    void startStop();
    void startRecording();
    void stopRecording();

private:
    void Switch(bool on);

    bool startState = false;
};
