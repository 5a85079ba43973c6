#pragma once

struct SoundClip;

/// The loudspeaker. Only the windowed app opens it; while it is closed every voice is silent.
class SoundDevice {
public:
    /// Without a device it logs a warning and gives false.
    static bool Open();
    /// A paused one leaves headphones to other devices.
    static void SetPaused(bool paused);
    /// To be called once all voices are gone.
    static void Close();
};

/// One sound at a time on the loudspeaker. A copy is silent.
class SoundVoice {
public:
    struct Tuning {
        float volume = 1;
        float pitch = 1;
        bool loop = false;
    };

    SoundVoice() = default;
    SoundVoice(const SoundVoice&) {}
    SoundVoice& operator=(const SoundVoice&) = delete;
    ~SoundVoice() { Stop(); }

    void Play(const SoundClip& clip, const Tuning& tuning);
    /// Also gives the device's channel back once the sound has rung out.
    void Tune(const Tuning& tuning);
    void SetPaused(bool paused);
    void Stop();

private:
    unsigned source = 0;
};
