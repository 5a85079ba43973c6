#pragma once

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/label.h"
#include "engine/core/scenes.h"
#include "tests/support/session_fixture.h"

/// A guest on the progress tab, without a headband as yet.
class WavesFixture : public SessionFixture {
protected:
    WavesFixture() { Play("date 2026-03-04 05:06 \n guest \n wait 2 \n tap TabProgress \n wait 0.5"); }

    /// Ends with values that count.
    void OpenWaves() { Play("headband connect \n tap BrainWavesButton \n wait 3"); }

    /// Whether its page is on show or not.
    static Ref<Object> Row(const std::string& page, const std::string& name) {
        return Scenes::Current()->FindBelow(page + "Page")->FindBelow(name);
    }

    /// The heights at which the segments of a row's first graph end, from left to right. Of a smoothed graph, the first
    /// half is the value's curve.
    static std::vector<float> Trace(Ref<Object> row) {
        const std::vector<Vec3>& vertices = row->GetBelow<FlatMesh>()->vertices;
        std::vector<float> heights;
        for (size_t i = 2; i < vertices.size(); i += 4) heights.push_back((vertices[i].y + vertices[i + 1].y) / 2);
        return heights;
    }

    static float NewestAttention() {
        const std::vector<float> trace = Trace(Row("Mind", "Attention"));
        return trace.at(trace.size() / 2 - 1);
    }

    std::string TextOf(const std::string& name) { return Shown(name)->Get<Label>()->text; }
    std::string Recorder() { return TextOf("RecorderState") + " " + TextOf("RecorderClock"); }
};
