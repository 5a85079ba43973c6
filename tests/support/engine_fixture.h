#pragma once

#include <gtest/gtest.h>

#include "engine/core/object.h"

/// A test of components alone: an empty scene that stands, and frames stepped by hand. It fails if an error escaped a
/// notice, a handler or a routine that the test did not expect.
class EngineFixture : public testing::Test {
protected:
    EngineFixture();
    ~EngineFixture() override;

    static void RunFrames(int count = 1);
    static void RunSeconds(float seconds);

    /// It is shown, so build below a hidden child where fields must be set before components are created.
    Ref<Object> scene;
    int expectedFaults = 0;

private:
    int faultsBefore;
};
