#pragma once

#include "engine/core/component.h"

/// Shows one of two pictures, by turns.
class GenericImageSwap : public Component {
public:
    Ref<Object> img1;
    Ref<Object> img2;
    /// The next swap shows the first.
    bool startState = false;

    void startStop() {
        ShowFirst(startState);
        startState = !startState;
    }

    void swap1With2() { ShowFirst(false); }
    void swap2With1() { ShowFirst(true); }

private:
    void ShowFirst(bool first) {
        img1->SetActive(first);
        img2->SetActive(!first);
    }
};
