/*
 * Puts a logging plugin in the headband's place and presses the record switch twice, on and off.
 * The log then has to hold the time label, the start and the stop in that order, while the
 * button's text and images follow the state.
 */
#include <utility>

#include "engine/platform/plugin_bridge.h"
#include "engine/text/date_time.h"
#include "headband/bluetooth_le.h"
#include "headband/spare/recorder/cognilux_record.h"
#include "tests/headband/waves/waves_fixture.h"

namespace {

using testing::ElementsAre;

class RecordSwitchTest : public WavesFixture {
protected:
    struct CallLog : Plugin {
        std::vector<std::string> calls;

        void Call(const std::string& name, const std::string& argument) override {
            // Scan requests are left out, so that the log holds just what the switch asks for.
            if (name != "scanLeDevice") calls.push_back(argument.empty() ? name : name + " " + argument);
        }
    };
};

TEST_F(RecordSwitchTest, ItLabelsTheStreamWithTheTimeInUtcAndSwitchesItOnAndOff) {
    // Eight hours from UTC, so a label made from local time would differ.
    Play("zone +08:00 \n date 2026-03-04 05:06");
    const std::string now = DateTime::UtcNow().Format("yyyy-MM-ddTHH:mm:ssZ");
    const auto object = Scenes::Current()->AddChild("Switch");
    const auto toggle = object->Add<cogniluxRecord>();
    toggle->buttonText = object->Add<Label>();
    toggle->playImage = object->AddChild("Play");
    toggle->pauseImage = object->AddChild("Pause", {.active = false});
    const auto log = std::make_shared<CallLog>();
    const auto headband = std::exchange(BluetoothLE::blePlugin, log);

    for (bool on : {true, false}) {
        toggle->startStop();
        EXPECT_EQ(toggle->buttonText->text, on ? "Click to stop" : "Click to record");
        EXPECT_EQ(toggle->pauseImage->IsActive(), on);
        EXPECT_EQ(toggle->playImage->IsActive(), !on);
    }
    // The plugin pointer is static and outlives the test, so the real one goes back before the log
    // is checked.
    BluetoothLE::blePlugin = headband;
    EXPECT_THAT(log->calls, ElementsAre("setGameInfo " + now, "sendEEGData", "stopEEGData"));
}

}  // namespace
