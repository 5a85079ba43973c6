/*
 * Builds the sound card with a row for music and one for effects. In a row the slider sends its
 * changes to an AudioSlider, which has its own SoundSource for the sample and is told when the
 * slider is let go. A SliderPercentage is given the same slider for the figure at the right.
 */
#include "shell/settings/scene/sound_panel.h"

#include "engine/controls/slider.h"
#include "engine/controls/touch_area.h"
#include "engine/sound/sound_source.h"
#include "shell/audio/audio_slider.h"
#include "shell/kit/kit.h"
#include "shell/settings/scene/settings_card.h"
#include "shell/settings/slider_percentage.h"

namespace {

struct VolumeRow {
    const char* name;
    const char* icon;
    AudioSlider::AudioType type;
    const char* sample;
    float y;
};

// The rows are 104 high and stand 152 apart, which leaves a gap of 48.
constexpr VolumeRow VOLUMES[] = {
    {"Music", "music", AudioSlider::AudioType::Music, "shell/audio/sounds/menu_music.wav", 32},
    {"Effects", "sound", AudioSlider::AudioType::SFX, "shell/audio/sounds/confirm.wav", -120},
};

void AddVolume(Ref<Object> card, const VolumeRow& volume) {
    // Names the row and its slider and completes the text key, Settings_Music or Settings_Effects.
    const std::string name = volume.name;
    auto row =
        card->AddChild(name, {.at = {0, volume.y}, .size = {-2 * Measure::MARGIN, 104}, .anchors = Anchors::Across});
    AddIcon(row, "Icon", volume.icon, Palette::BaseDark, {.at = {6, 0}, .size = {60, 60}, .anchors = Anchors::Left});
    AddText(row, "Caption", "Settings_" + name, TypeStyle::Strong.Left().Spaced(1.2f),
            {.at = {96, 0}, .size = {184, 104}, .anchors = Anchors::Left});
    auto slider = AddSlider(row, name + "Slider", {.at = {328, 0}, .size = {496, 0}, .anchors = Anchors::Left});
    auto percentage = AddValue(row, "Percentage", "", TypeStyle::Strong.Right().OneLine(),
                               {.size = {112, 104}, .anchors = Anchors::Right});
    percentage->object->Add<SliderPercentage>()->slider = slider;

    auto script = slider->object->Add<AudioSlider>();
    script->audioType = volume.type;
    script->audioSource = slider->object->Add<SoundSource>();
    script->audioSource->clip = volume.sample;
    slider->changed += {script, &AudioSlider::OnValueChanged};
    // Bound to the release and not to the slider's changes, so PlayFeedback is not called for
    // every step of a drag.
    slider->object->Add<TouchArea>()->released += {script, &AudioSlider::PlayFeedback};
}

}  // namespace

void AddSoundPanel(Ref<Object> panel) {
    auto card = AddSettingsCard(panel, "Settings_Sound");
    for (const VolumeRow& volume : VOLUMES) AddVolume(card, volume);
}
