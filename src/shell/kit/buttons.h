#pragma once

#include <string>

#include "shell/audio/audio_manager.h"
#include "shell/kit/button_look.h"

class Button;
class LoadLevel;

struct ButtonOptions {
    ButtonColors colors = ButtonColors::Sun;
    /// Stands before the caption.
    std::string icon;
    /// Stands behind it.
    bool arrow = false;
    /// `ButtonLook::SILENT` where the button's handler plays its own.
    int sound = AudioManager::TAP_SOUND;
    float fontSize = 40;
};

// Each button has a `ButtonLook`, which knows its parts.

/// A pill with the text of a key, or with an empty key a text that code writes. Unless sized, it is 96 high and as wide
/// as its caption needs.
Ref<Button> AddButton(Ref<Object> parent, std::string name, std::string key, Placement placement = {},
                      const ButtonOptions& options = {});
/// A round button, 96 unless sized, with an icon. With an empty icon it has a caption for code to write: a level.
Ref<Button> AddBead(Ref<Object> parent, std::string name, const std::string& icon, Placement placement = {},
                    ButtonColors colors = ButtonColors::White, int sound = AudioManager::TAP_SOUND);
/// Underlined text to tap.
Ref<Button> AddLink(Ref<Object> parent, std::string name, std::string key, Placement placement = {},
                    Color color = Palette::BaseDark);

/// A button that loads a scene; its object has the `LoadLevel`.
Ref<Button> AddSceneButton(Ref<Object> parent, std::string name, std::string key, std::string level,
                           const Placement& placement = {}, const ButtonOptions& options = {});
/// Makes any button load a scene, behind the screen's blocker.
Ref<LoadLevel> LoadSceneOnClick(Ref<Button> button, std::string level);
