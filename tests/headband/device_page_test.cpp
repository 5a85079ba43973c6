/*
 * Drives the device page with play scripts and with messages sent straight over the plugin bridge,
 * then checks the rows, texts, link state and stored file that result. Tests open the page, scan,
 * and pick rows by index from two lists: createdButton holds what a scan found,
 * connectedBeforeButton the remembered headbands. Names turns either list into what can be seen on
 * the screen. The waits in the scripts are part of the checks, since scans, pop-ups and
 * connections take simulated time.
 */
#include <gmock/gmock.h>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "engine/storage/settings.h"
#include "gameframework/game/game.h"
#include "gameframework/spare/state_machine/game2.h"
#include "headband/bluetooth_le.h"
#include "headband/devices/device_handler.h"
#include "headband/devices/device_row.h"
#include "headband/eeg_handler.h"
#include "headband/zrl_stop_eeg_catpure.h"
#include "server/profile.h"
#include "standins/headband/simulated_headband.h"
#include "tests/driver/driver_fixture.h"
#include "tests/support/signed_in.h"

namespace {

using testing::ElementsAre;

constexpr const char* OWN = "Tarvel Demo Band";
constexpr const char* SECOND = "Tarvel Demo 0002";
constexpr const char* THIRD = "Tarvel Demo 0003";

// Wraps the steps that the tests share. The helpers build on each other's end state: Scan and
// Forget expect the device overview to be open, and Add returns to it.
class DevicePageTest : public DriverFixture {
protected:
    void OpenPage() {
        // A test may open the page several times, but signs in here only if nothing has started
        // yet. After a log-out the test has to sign in itself before it calls this.
        if (!HasStarted()) SignInAsGuest(*this);
        Play("wait 1 \n tap TabSettings \n wait 1 \n tap DeviceButton \n wait 1.5");
    }

    // Stays on the scan page with its results listed, so that the caller can read or tap
    // createdButton next.
    void Scan() { Play("tap AddDeviceButton \n wait 0.5 \n tap ScanButton \n wait 5.2"); }

    // The index counts among the headbands this scan lists. Remembered ones are left out of that
    // list, so Add(0) twice in a row adds two different headbands.
    void Add(int row) {
        Scan();
        Tap(Devices()->createdButton.at(row)->object);
        Play("until shown DoneButton 3 \n tap DoneButton \n wait 0.6");
    }

    void Forget(int row) {
        // The button is looked up below the row's own object, because every remembered row can
        // have one of the same name.
        Tap(Devices()->connectedBeforeButton.at(row)->object->Find("ForgetButton"));
        Play("wait 0.3 \n tap YesButton \n wait 0.6");
    }

    // Looked up on each call and not kept, since tests change scenes and log out between calls.
    static Ref<DeviceHandler> Devices() { return Scenes::Find<DeviceHandler>(); }

    /// From the top down, those that can be seen.
    static std::vector<std::string> Names(DeviceHandler::Rows rows) {
        // The rows are a copy, so removing and sorting here does not disturb the page's list. A
        // row is hidden by a scale of 0 while it stays in that list, which is why the list's size
        // alone would not tell what is seen.
        std::erase_if(rows, [](auto row) { return row->object->scale.x == 0; });
        std::ranges::sort(rows, {}, [](auto row) { return -row->object->WorldPosition().y; });
        std::vector<std::string> names;
        for (const auto& row : rows) names.push_back(row->title->text);
        return names;
    }
};

TEST_F(DevicePageTest, TheStrongestComesFirstAndProximityModeHidesWhatIsOutOfRange) {
    OpenPage();
    // The neighbours get their names in the order they are switched on: the one at -70 is SECOND
    // and the one at -55 is THIRD. The stronger signal is the one nearer to 0, so THIRD is
    // expected above SECOND.
    Play("headband neighbour -70 \n headband neighbour -55");
    Scan();
    ExpectText("several headbands");
    EXPECT_THAT(Names(Devices()->createdButton), ElementsAre(OWN, THIRD, SECOND));

    Play("tap ProximityButton \n wait 5.2 \n expect text The closest one \n expect fits");
    EXPECT_THAT(Names(Devices()->createdButton), ElementsAre(OWN, THIRD));

    // Leaving the scan page has to end proximity mode too, or SECOND would still be missing from
    // the next scan.
    Play("tap BackButton \n wait 0.5");
    Scan();
    EXPECT_THAT(Names(Devices()->createdButton), ElementsAre(OWN, THIRD, SECOND));
}

TEST_F(DevicePageTest, ARescanFindsAHeadbandThatHasComeSince) {
    OpenPage();
    Scan();
    Play("headband neighbour -55");
    // Calls the handler directly in place of a tap. The button must be gone at once, before any
    // time passes, so that a second scan cannot be asked for while this one runs.
    Devices()->ClickRescanButton();
    EXPECT_FALSE(Devices()->rescanButton->object->IsShown());
    Wait(5.2f);
    EXPECT_THAT(Names(Devices()->createdButton), ElementsAre(OWN, SECOND));
}

TEST_F(DevicePageTest, AFirstConnectionIsNotedOnceAndShowsItsBattery) {
    OpenPage();
    Add(0);
    Play("headband drop \n expect text Not Connected");
    // This is the second connection to the same headband. The file read below must still hold a
    // single line, made of the address, a comma and the id.
    Tap(Devices()->connectedBeforeButton.at(0)->object);
    Play("expect text Connecting \n until text Good contact");
    EXPECT_EQ(Files::Read(Files::InDataFolder("BlueToothConnection.txt")),
              "C4:7A:1E:30:5B:01,0039002B3037510D7C41A9E2\n");

    Play(
        "headband contacts 3 \n until text Weak contact. Adjust the fit. \n headband contacts 4 \n until text Good "
        "contact");

    // Pairs of a battery level and the number of green bars expected. The limits lie just above
    // 75, 50 and 25: 76 gives four bars and 75 three. At 25 no bar is green, and the first one is
    // red instead.
    const std::pair<int, int> BARS[] = {{76, 4}, {75, 3}, {51, 3}, {50, 2}, {26, 2}, {25, 0}};
    for (auto [percent, green] : BARS) {
        Play(fmt::format("headband battery {} \n wait 1.1", percent));
        EXPECT_EQ(
            std::ranges::count(Devices()->battery_bars, DeviceHandler::GREEN, [](auto bar) { return bar->color; }),
            green)
            << percent;
    }
    EXPECT_EQ(Devices()->battery_bars[0]->color, DeviceHandler::RED);
}

TEST_F(DevicePageTest, EachRememberedRowKeepsItsOwnIdAndStatus) {
    OpenPage();
    Play("headband neighbour -50");
    Add(0);
    Add(0);
    // Held by reference, so the same name shows the list as it stands after each Forget below.
    const auto& rows = Devices()->connectedBeforeButton;
    // The headband added last stands on top and holds the link, hence green; the earlier one stays
    // remembered but unconnected, hence blue.
    EXPECT_THAT(Names(rows), ElementsAre(SECOND, OWN));
    EXPECT_EQ(rows[0]->detail->text, "5E200002");
    EXPECT_EQ(rows[0]->colorButton->color, DeviceHandler::GREEN);
    EXPECT_EQ(rows[1]->detail->text, "7C41A9E2");
    EXPECT_EQ(rows[1]->colorButton->color, DeviceHandler::BLUE);

    // Row 1 is not the connected one, so forgetting it must leave the link up. Forgetting row 0
    // afterwards takes the link down with it.
    Forget(1);
    EXPECT_TRUE(BluetoothLE::IsConnected());
    EXPECT_THAT(Names(rows), ElementsAre(SECOND));
    Forget(0);
    EXPECT_FALSE(BluetoothLE::IsConnected());
    EXPECT_THAT(Names(rows), ElementsAre());
}

TEST_F(DevicePageTest, OnlyHeadbandsAmongTheRememberedDevicesBecomeRows) {
    OpenPage();
    // Entries are separated by commas. The empty ones at the start and in the middle, and the
    // speaker at the end, have to be skipped without losing the headband between them.
    PluginBridge::Send("BluetoothLE", "deviceRecordListDisplay",
                       "," + SimulatedHeadband::Installed()->OwnEntry() + ",,Kitchen speaker 00:11");
    Wait(0.2f);
    EXPECT_THAT(Names(Devices()->connectedBeforeButton), ElementsAre(OWN));
}

TEST_F(DevicePageTest, WithoutAHeadbandOrWithoutBluetoothTheUserIsToldInTheirLanguage) {
    SetSystemLanguage("de");
    OpenPage();
    Play("expect text Schalte dein Stirnband ein \n headband off");
    Scan();
    Play(
        "expect text Kein neues Stirnband gefunden \n tap OkButton \n tap BackButton \n wait 0.5 \n tap "
        "AddDeviceButton \n "
        "wait 0.5");
    // With Bluetooth off the tap must bring the message and not the scan page, which could find
    // nothing.
    Play("bluetooth off \n tap ScanButton \n wait 0.3 \n expect text Bluetooth ist aus \n expect hidden DeviceScan");
}

TEST_F(DevicePageTest, AHeadbandThatGoesAwayWhileItIsAddedLeavesNothingToConfirm) {
    OpenPage();
    Play("headband neighbour -50");
    Scan();
    Play("headband off \n wait 0.6");
    // The headband went away after the scan, so its row is still there to be tapped. The attempt
    // has to fail with a message and close the connection page.
    Tap(Devices()->createdButton.at(0)->object);
    Play("wait 0.3 \n expect text Can't connect \n expect hidden DeviceConnection \n tap OkButton");

    Tap(Devices()->createdButton.at(1)->object);
    // Here the link is lost later, once Done is already offered. The button must go, or a headband
    // that is no longer there could be confirmed; a retry brings it back.
    Play("until shown DoneButton 3 \n headband drop \n expect text Not Connected \n expect hidden DoneButton");
    Play("tap RetryButton \n until shown DoneButton 3");
    EXPECT_EQ(BluetoothLE::instance->currentDeviceTxt->text, SECOND);
}

TEST_F(DevicePageTest, ASearchThatFindsOnlyTheRememberedHeadbandSaysSoAndATapOnItsRowConnectsIt) {
    constexpr const char* HINT = "tap one to connect it";
    // The headband is added within this block, so that the OpenPage after it meets a headband that
    // is remembered but not connected.
    LiveUntilKilled([&] {
        OpenPage();
        EXPECT_FALSE(ShowsText(HINT));
        Add(0);
    });
    OpenPage();
    Scan();
    // The scan does see the headband, but a remembered one does not count as new, so the pop-up
    // points back to the list.
    Play("wait 0.5 \n expect shown DevicePopUp \n expect text No new headband found");
    Play("expect text go back and tap it in your list \n tap OkButton");
    Play("expect shown DeviceScan \n tap BackButton \n bluetooth off \n wait 0.5");
    // The hint depends on three things: a remembered headband, Bluetooth switched on, and no link.
    // It is checked here with Bluetooth off, then with it on, and at the end with the link made.
    EXPECT_FALSE(ShowsText(HINT));
    Play("bluetooth on \n wait 0.5");
    ExpectText(HINT);
    const auto row = Devices()->connectedBeforeButton.at(0);
    EXPECT_TRUE(row->status->object->IsShown());
    EXPECT_EQ(row->status->text, "Not Connected");
    EXPECT_EQ(row->colorButton->color, DeviceHandler::BLUE);
    Tap(row->object);
    Play("until text Good contact");
    EXPECT_EQ(row->status->text, "Connected");
    EXPECT_FALSE(ShowsText(HINT));
}

TEST_F(DevicePageTest, TheBackKeyCancelsTheQuestionAndLeadsBackOnePageAtATime) {
    OpenPage();
    Add(0);
    for (const char* way :
         {"tap ForgetButton", "tap AddDeviceButton", "tap AddDeviceButton \n wait 0.5 \n tap ScanButton"}) {
        SCOPED_TRACE(way);
        Play(way);
        Play("wait 0.5 \n key Escape \n wait 0.5 \n expect hidden ForgetDevicePopUp \n expect shown DeviceOverview");
    }
    // Escape on the question must count as a no; had it been taken for a yes, the headband would
    // be forgotten and the link gone.
    EXPECT_TRUE(BluetoothLE::IsConnected());
    Play("key Escape \n expect shown GamesPanel");
}

TEST_F(DevicePageTest, ThePluginIsSetUpOnceAndStreamsAndScansWhileThePageIsOpen) {
    // Writes down each call as its name, followed by a space and the argument if there is one, so
    // that order and content can be compared as plain text.
    struct NotingPlugin : Plugin {
        void Call(const std::string& name, const std::string& argument) override {
            calls.push_back(argument.empty() ? name : name + " " + argument);
        }
        std::vector<std::string> calls;
    };
    auto plugin = std::make_shared<NotingPlugin>();
    PluginBridge::Install("Noting", plugin);
    // Has to be set before the sign-in, during which the calls checked first are made.
    Settings::Set("headband_plugin", "Noting");
    auto given = [](const std::string& operation, const std::string& file) {
        return operation + " " + Resources::ReadText("headband/classifiers/" + file + ".txt").value();
    };
    // Hands over the calls noted so far and empties the list, so each check sees only what came
    // since the one before.
    auto takeCalls = [&] { return std::exchange(plugin->calls, {}); };

    SignInAsGuest(*this);
    Wait(1);
    EXPECT_THAT(takeCalls(), ElementsAre("setContext", "setGameObject BluetoothLE", "pluginInit",
                                         given("setSVMAttSV", "pxsv"), given("setSVMAttAlpha", "pxalpha"),
                                         given("setSVMMentalSV", "MWSVSet7"), given("setSVMMentalAlpha", "MWAlphaSet7"),
                                         given("setSVMRelaxSV", "RelaxSV"), given("setSVMRelaxAlpha", "Relaxalpha"),
                                         "BluetoothCheck", "BluetoothInitialization", "setBtAdapter"));

    OpenPage();
    EXPECT_THAT(takeCalls(), ElementsAre("sendEEGData", "scanLeDevice true", "sendEEGData", "scanLeDevice true"));
    Tap("TabGames");
    EXPECT_THAT(takeCalls(), ElementsAre("stopEEGData", "scanLeDevice false", "stopEEGData", "scanLeDevice false"));
    Play("scene main \n wait 1");
    // Coming back to the main scene brings a single appResume. None of the set-up calls may show
    // up a second time.
    EXPECT_THAT(takeCalls(), ElementsAre("appResume"));

    // Recording can be stopped and resumed through this component or through the handler; both
    // ways must reach the plugin as the same two calls.
    const auto controls = Scenes::Current()->Add<ZRL_StopEEGCatpure>();
    controls->stopEEGRecording();
    controls->resumeEEGRecording();
    EEGHandler::instance->EEG_StopRecording();
    EEGHandler::instance->EEG_ResumeRecording();
    BluetoothLE::instance->resetStartStopScan();
    Game2::KvtxPrint("Round 1");
    EXPECT_THAT(takeCalls(),
                ElementsAre("stopEEGDatarecording", "resumeEEGDatarecording", "stopEEGDatarecording",
                            "resumeEEGDatarecording", "resetStartStopScan", "androidBluetoothLog Round 1"));
}

TEST_F(DevicePageTest, AnAttemptThatGetsNoAnswerEndsAfterTenSeconds) {
    OpenPage();
    Play("headband connect \n wait 0.5");
    // Starts the attempt by a message alone, with nothing to report success or failure. At 9.9
    // seconds it still runs; 0.8 later, at 10.7, it must have been given up.
    PluginBridge::Send("BluetoothLE", "SetBluetoothDevice", SimulatedHeadband::Installed()->OwnEntry());
    Wait(9.9f);
    EXPECT_EQ(BluetoothLE::instance->BTStatus->text, "Connecting");
    Wait(0.8f);
    EXPECT_EQ(BluetoothLE::btStatus, BluetoothLE::NOT_CONNECTED);
    EXPECT_EQ(BluetoothLE::instance->BTStatus->text, "Not Connected");
}

TEST_F(DevicePageTest, BrokenMessagesGiveOneLineInTheLogAndConnectNothing) {
    OpenPage();
    Play("tap AddDeviceButton \n wait 0.5 \n tap ScanButton");
    for (const char* method :
         {"updateDeviceList", "deviceRecordListDisplay", "SetBluetoothDevice", "SetBluetoothDeviceConnectStatus",
          "SetBluetoothDeviceNotConnectStatus", "batteryLevelUpdate", "bluetoothSwitchStatus"}) {
        // One text is cut off in the middle of an entry, the other is far too long at 3407
        // characters. The log is emptied before each, so the count of 1 rules out both silence and
        // repeated lines.
        for (const std::string& text : {std::string("Tarvel De"), "Tarvel " + std::string(3400, '7')}) {
            Log::ForgetRecent();
            PluginBridge::Send("BluetoothLE", method, text);
            RunFrames();
            EXPECT_EQ(Log::Recent().size(), 1u) << method;
            EXPECT_EQ(BluetoothLE::btStatus, BluetoothLE::NOT_CONNECTED) << method;
        }
    }
}

TEST_F(DevicePageTest, AMalformedIdIsLoggedAndNeverReachesTheFileOfKnownHeadbands) {
    OpenPage();
    PluginBridge::Send("BluetoothLE", "SetBluetoothDeviceConnectStatus", SimulatedHeadband::Installed()->OwnEntry());
    Wait(0.2f);
    // An empty id, one that is too long, and one with a line break and a comma. These two
    // characters separate lines and fields in the file, so the last id would add a line of its
    // own.
    for (const std::string& id : {std::string(), std::string(2400, '7'), std::string("1\nAA:BB,2")}) {
        Log::ForgetRecent();
        PluginBridge::Send("MainGame", "EEG_grabPulvexBandMCUID", id);
        Wait(0.2f);
        EXPECT_EQ(Log::Recent().size(), 1u);
    }
    // A proper id is still accepted after the three refused ones, and the file then holds just
    // this one line.
    PluginBridge::Send("MainGame", "EEG_grabPulvexBandMCUID", "0A0B");
    Wait(0.2f);
    EXPECT_EQ(Files::Read(Files::InDataFolder("BlueToothConnection.txt")), "C4:7A:1E:30:5B:01,0A0B\n");
}

TEST_F(DevicePageTest, TheLinkOutlivesAGameButNotALogOut) {
    OpenPage();
    Add(0);
    Play("scene tilvane \n play 1 \n expect shown ScorePanel");
    EXPECT_GT(Scenes::Find<Game>()->eegScore, 0);
    Play("scene main");
    OpenPage();
    ExpectText("Good contact");
    EXPECT_THAT(Names(Devices()->connectedBeforeButton), ElementsAre(OWN));

    // The page is not opened again before the log-out.
    Play("scene main \n wait 1");
    // The log-out has to end the link and clear the remembered rows even though the page is
    // closed. Adding the headband again at the end shows that the next session can connect as
    // usual.
    Profile::instance->LogOut();
    UntilScene("login");
    SignInAsGuest(*this);
    OpenPage();
    EXPECT_FALSE(BluetoothLE::IsConnected());
    EXPECT_THAT(Names(Devices()->connectedBeforeButton), ElementsAre());
    Add(0);
    EXPECT_TRUE(BluetoothLE::IsConnected());
}

TEST_F(DevicePageTest, BluetoothThatIsSwitchedOnWhileNobodyIsLoggedInIsNoticed) {
    OpenPage();
    Play("bluetooth off \n wait 1");
    EXPECT_FALSE(BluetoothLE::instance->addDevice->interactable);
    Profile::instance->LogOut();
    UntilScene("login");
    // The switch happens on the login scene. If the change were missed there, the button would
    // stay disabled after the next sign-in.
    Play("bluetooth on \n wait 1");
    SignInAsGuest(*this);
    OpenPage();
    EXPECT_TRUE(BluetoothLE::instance->addDevice->interactable);
}

TEST_F(DevicePageTest, WithoutThePluginThePageOpensAndAGameIsPlayed) {
    // Names a plugin that does not exist. The page must still open, with adding disabled, and a
    // game must run to its end.
    Settings::Set("headband_plugin", "Absent");
    OpenPage();
    EXPECT_FALSE(BluetoothLE::instance->addDevice->interactable);
    Play("scene tilvane \n play 1");
}

}  // namespace
