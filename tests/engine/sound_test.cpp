/*
 * Checks sound playback against a real half-second clip that the fixture writes into a temporary
 * folder. The first four tests open no device and judge a source by its playing state, its length,
 * the list of recent sounds and the log, while frames are run by hand. The last one opens a device
 * that records to a file, waits in real time and measures the recorded level.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <sndfile.hh>
#include <thread>

#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/files.h"
#include "engine/storage/resources.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

namespace {

class Sound : public EngineFixture {
protected:
    // Writes 4000 samples at 8000 per second, which makes exactly 0.5 s. The sine peaks at 0.8,
    // and the volume test relies on that number. The handle is a temporary, so the file is closed
    // before the source gets to use it.
    Sound() {
        constexpr int RATE = 8000;
        std::vector<float> tone(RATE / 2);
        for (size_t i = 0; i < tone.size(); ++i) tone[i] = 0.8f * std::sin(0.3f * static_cast<float>(i));
        SndfileHandle(folder.Path("half_second.wav"), SFM_WRITE, SF_FORMAT_WAV | SF_FORMAT_PCM_16, 1, RATE)
            .write(tone.data(), std::ssize(tone));
        Resources::SetRoot(folder.Path());
        source->clip = "half_second.wav";
    }
    // The root is global state and would otherwise still point into the deleted folder when the
    // next test starts.
    ~Sound() override { Resources::SetRoot(""); }

    float SecondsPlayed() {
        int frames = 0;
        // Counts the frames until the source stops by itself. The limit of 90 ends the loop for a
        // source that goes on playing, so that the test fails and does not hang.
        for (; source->IsPlaying() && frames < 90; ++frames) RunFrames();
        return static_cast<float>(frames) * Clock::STEP;
    }

    TemporaryDataFolder folder;
    Ref<SoundSource> source = scene->AddChild("Speaker")->Add<SoundSource>();
};

}  // namespace

TEST_F(Sound, PlaysForItsLengthInUnscaledTimeWithoutADevice) {
    // With game time standing still, the clip must nevertheless run out after its normal length.
    Clock::SetTimeScale(0);
    EXPECT_EQ(source->ClipLength(), 0.5f);
    source->Play();
    EXPECT_NEAR(SecondsPlayed(), 0.5f, 0.04f);

    // A quarter of the pitch stretches the clip fourfold: 0.5 s / 0.25 = 2 s.
    source->pitch = 0.25f;
    source->Play();
    EXPECT_NEAR(SecondsPlayed(), 2, 0.04f);
}

TEST_F(Sound, ALoopGoesOnUntilItsObjectIsHidden) {
    source->loop = true;
    source->Play();
    RunSeconds(2);
    EXPECT_TRUE(source->IsPlaying());
    source->object->Hide();
    EXPECT_FALSE(source->IsPlaying());
    // Playing on a hidden object must start nothing, so the list still holds only the first call's
    // entry.
    source->Play();
    EXPECT_EQ(SoundSource::Recent().size(), 1u);
}

TEST_F(Sound, EachCopyOfATemplatePlaysOnCreation) {
    auto original = scene->AddTemplate("Bee")->Add<SoundSource>();
    original->clip = "half_second.wav";
    original->playOnCreation = true;
    auto first = Copy(original->object)->Get<SoundSource>();
    auto second = Copy(original->object)->Get<SoundSource>();
    first->Stop();
    EXPECT_TRUE(second->IsPlaying());
    // One entry for each copy and none for the template, which must stay silent itself.
    EXPECT_EQ(SoundSource::Recent().size(), 2u);
}

TEST_F(Sound, AMissingOrBrokenClipIsLoggedOnceAndSilent) {
    Files::Write(folder.Path("broken.wav"), "no sound");
    // Each name comes twice, and the count of 1 on the second round shows that the failure is not
    // logged again.
    for (auto name : {"missing.wav", "broken.wav", "missing.wav", "broken.wav"}) {
        source->PlayClip(name);
        EXPECT_FALSE(source->IsPlaying());
        EXPECT_EQ(source->ClipLength(), 0);
        EXPECT_EQ(Logged(name), 1);
    }
}

TEST_F(Sound, ReachesAnOpenDeviceAtItsVolume) {
    // The library's own device that writes to a file.
    Files::Write(folder.Path("al.conf"), "[general]\ndrivers=wave\n[wave]\nfile=" + folder.Path("heard.wav") + "\n");
    // The library reads its settings from the environment when the device opens, so both variables
    // must be set up before that. ALSOFT_DRIVERS would take precedence over the drivers named in
    // the file.
    setenv("ALSOFT_CONF", folder.Path("al.conf").c_str(), 1);
    unsetenv("ALSOFT_DRIVERS");
    ASSERT_TRUE(SoundDevice::Open());
    source->volume = 0.25f;
    source->loop = true;
    source->Play();
    // The device writes on its own in real time, so the test sleeps until the file has grown by
    // 50,000 bytes, for at most 1000 × 10 ms = 10 s of sleep.
    int64_t enough = Files::Size(folder.Path("heard.wav")).value() + 50'000;
    for (int i = 0; i < 1000 && Files::Size(folder.Path("heard.wav")) < enough; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    source->Stop();
    SoundDevice::Close();

    SndfileHandle heard(folder.Path("heard.wav"));
    std::vector<float> samples(heard.frames() * heard.channels());
    ASSERT_GT(heard.read(samples.data(), std::ssize(samples)), 0);
    // The tone's peak of 0.8 at volume 0.25 gives about 0.2. Silence would fall below the range
    // and full volume would exceed it.
    EXPECT_THAT(std::ranges::max(samples), testing::AllOf(testing::Gt(0.05f), testing::Lt(0.25f)));
}
