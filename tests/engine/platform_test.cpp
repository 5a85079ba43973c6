/*
 * Checks the platform services (device identifier, opening of addresses, language) and the bridge
 * that carries messages from plugins to components. Messages may be sent from another thread; they
 * wait in order until a frame delivers them by object name and handler name, ahead of that frame's
 * steps. The listener writes deliveries and frames into one list, which makes their order visible.
 */
#include "engine/platform/platform.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <thread>

#include "engine/core/component.h"
#include "engine/platform/plugin_bridge.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/temporary_data_folder.h"

using testing::ElementsAre;

namespace {

class PluginListener : public Component, public PluginReceiver {
public:
    Handlers PluginHandlers() override {
        return {{"note", [this](const std::string& text) { heard.push_back(text); }},
                {"fail", [](const std::string& text) { throw std::runtime_error(text); }},
                {"again", [](const std::string& text) { PluginBridge::Send("Band", "note", text); }}};
    }
    void EveryFrame() override { heard.push_back("frame"); }

    std::vector<std::string> heard;
};

class Ticker : public Plugin {
public:
    void Call(const std::string&, const std::string& argument) override { word = argument; }
    // Sends at every poll, so its word would turn up in each frame for as long as the plugin is
    // installed.
    void Poll() override { PluginBridge::Send("Band", "note", word); }

private:
    std::string word;
};

using Plugins = EngineFixture;

}  // namespace

TEST(Platform, TheDeviceIdentifierIsDrawnOnceForEachDataFolder) {
    TemporaryDataFolder data;
    std::string identifier = Platform::DeviceIdentifier();
    EXPECT_THAT(identifier, testing::MatchesRegex("[0-9a-f]{32}"));
    {
        TemporaryDataFolder another;
        EXPECT_NE(Platform::DeviceIdentifier(), identifier);
    }
    // With the inner folder gone the outer one counts again, and its identifier is read back
    // instead of drawn anew.
    EXPECT_EQ(Platform::DeviceIdentifier(), identifier);
    EXPECT_EQ(std::filesystem::status(data.Path("device-id")).permissions(), std::filesystem::perms(0600));
}

TEST(Platform, OpensWebAddressesOnly) {
    for (auto url : {"file:///etc/passwd", "--help", "", "https://example.org/?a=$(b)"}) Platform::OpenUrl(url);
    // The web address is kept character for character, `$(b)` included.
    EXPECT_THAT(Platform::OpenedUrls(), ElementsAre("https://example.org/?a=$(b)"));
}

TEST(Platform, TheLanguageComesFromTheLocale) {
    const std::pair<const char*, const char*> CASES[] = {
        {"de_AT.UTF-8", "German"}, {"zh_HK", "ChineseTraditional"}, {"zh_SG", "ChineseSimplified"}, {"th", "Thai"},
        {"kok_IN", "Unknown"},     {"C.UTF-8", "Unknown"},
    };
    // For Chinese the region decides the script. "kok" begins like "ko", the code of Korean, so
    // the whole language part has to be compared.
    for (auto [locale, language] : CASES) {
        Platform::SetLocale(locale);
        EXPECT_EQ(Platform::SystemLanguage(), language) << locale;
    }
}

TEST_F(Plugins, MessagesArriveInOrderBeforeTheFrameStepsWhateverOneDoes) {
    auto listener = scene->AddChild("Band")->Add<PluginListener>();
    PluginBridge::Install("ticker", std::make_shared<Ticker>());
    PluginBridge::Find("ticker")->Call("say", "tick");
    std::thread([] {
        PluginBridge::Send("Band", "again", "later");
        PluginBridge::Send("Band", "fail", "bad message");
        PluginBridge::Send("Band", "unknown");
        PluginBridge::Send("Nobody", "note", "lost");
        PluginBridge::Send("Band", "note", "first");
    }).join();
    // Only the handler that throws counts as a fault; an unknown handler or object does not.
    expectedFaults = 1;

    RunFrames();
    PluginBridge::Install("ticker", nullptr);
    RunFrames();
    // "later" was sent during the first delivery and therefore waits for the second frame. "tick"
    // comes once, as the plugin is removed before that frame.
    EXPECT_THAT(listener->heard, ElementsAre("first", "tick", "frame", "later", "frame"));
}
