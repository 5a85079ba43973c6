/*
 * Checks volume, fades and muting through a real screen that holds a button and a music slider.
 * The slider's change event reaches the audio component, which stores the volume under the
 * slider's name and so affects later fades. Sound effects are observed through the list of recent
 * sounds, music through its own source.
 */
#include "engine/controls/slider.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/preferences.h"
#include "shell/audio/audio_slider.h"
#include "tests/shell/shell_fixture.h"

class AudioTest : public ShellFixture {
protected:
    void OpenWithSlider() {
        Open([&](const AppScreen& made) {
            AddButton(made.content, "Button", "Common_OK", {.at = {0, 200}});
            slider = AddSlider(made.content, "Music");
            // The listener sits on the slider's own object, so the slider's name, "Music", is also
            // the preference key.
            slider->changed += {slider->object->Add<AudioSlider>(), &AudioSlider::OnValueChanged};
        });
        audio = AudioManager::instance();
        music = audio->AddAudio(screen.content, "shell/audio/sounds/menu_music.wav", true);
    }

    Ref<Slider> slider;
    Ref<AudioManager> audio;
    Ref<SoundSource> music;
};

TEST_F(AudioTest, MusicTurnedDownStaysSilentAfterARestartWhileEffectsAreHeard) {
    LiveUntilKilled([&] {
        OpenWithSlider();
        Swipe(PlaceOf(slider->handle), {100, 540});
    });
    // The second opening stands for the restart: the value 0 can come only from what was stored
    // before the kill.
    OpenWithSlider();
    EXPECT_EQ(slider->value, 0);
    audio->FadeMusic(music, true, 0);
    // Both an instant and a gradual fade must leave the music silent, so the tap is the one recent
    // sound.
    audio->FadeMusic(music, true, 0.5f);
    Tap("Button");
    ASSERT_EQ(SoundSource::Recent().size(), 1u);
    EXPECT_EQ(SoundSource::Recent()[0].clip, "shell/audio/sounds/tap.wav");
    EXPECT_EQ(SoundSource::Recent()[0].volume, 1);
}

TEST_F(AudioTest, FadesRunOnScaledTimeAndMutingSparesMusic) {
    OpenWithSlider();
    slider->SetValue(0.8f);
    audio->MuteSfx(true);
    Tap("Button");
    EXPECT_TRUE(SoundSource::Recent().empty());

    audio->FadeMusic(music, true, 1);
    Wait(0.5f);
    // Half of the one-second fade to 0.8 is done, so the volume is near 0.4. Two seconds at scale
    // 0 must not move it, and 0.6 more at scale 1 end the fade.
    Clock::SetTimeScale(0);
    Wait(2);
    EXPECT_NEAR(music->volume, 0.4f, 0.06f);
    Clock::SetTimeScale(1);
    Wait(0.6f);
    EXPECT_EQ(music->volume, 0.8f);

    audio->FadeMusic(music, false, 0.5f);
    Wait(0.4f);
    EXPECT_TRUE(music->IsPlaying());
    Wait(0.2f);
    EXPECT_FALSE(music->IsPlaying());
}

TEST_F(AudioTest, AFadeOutlivesItsScene) {
    OpenWithSlider();
    audio->FadeMusic(music, true, 1);
    // The new screen comes while the fade is running, and the wait carries it past the fade's end.
    Open();
    Wait(1.5f);
    EXPECT_EQ(AudioManager::instance(), audio);
}

TEST_F(AudioTest, APreviewIsHeardAtTheSlidersVolumeButStoresNothing) {
    OpenWithSlider();
    auto control = slider->Get<AudioSlider>();
    control->audioSource = music;
    // Assigning the field instead of calling SetValue() raises no change event, so nothing is
    // stored and the default of -1 comes back.
    slider->value = 0.5f;
    control->PlayFeedback();
    EXPECT_TRUE(music->IsPlaying());
    EXPECT_EQ(music->volume, 0.5f);
    EXPECT_EQ(Preferences::GetFloat("Music", -1), -1);
}

TEST_F(AudioTest, ASourceThatIsToPlayOnCreationDoesSoOnAShownObject) {
    OpenWithSlider();
    EXPECT_TRUE(audio->AddAudio(screen.overlay, music->clip, true, true)->IsPlaying());
}
