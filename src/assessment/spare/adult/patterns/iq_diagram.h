#pragma once

#include "assessment/adult/patterns/template_diagram.h"

/// A stick figure that can run through its patterns, one a second.
class iq_diagram : public template_diagram {
public:
    /// Five chosen patterns, and then `Demo2`.
    Routine Demo1();
    /// Counts through all twenty sticks in large steps.
    Routine Demo2();
};
