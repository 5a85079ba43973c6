#pragma once

#include "engine/core/component.h"
#include "shell/kit/palette.h"

class Label;
class Picture;

/// The colours of something that can be pressed.
struct ButtonColors {
    Color face;
    Color edge;
    /// Of the caption and the icons.
    Color ink;
    /// Of these while it can't be pressed, when they stand on the ground itself.
    Color quiet;

    /// The next step, one to a screen: on the deck, and on a page.
    static const ButtonColors Sun, SunOnPage;
    /// On a white page, on the sky, and on the deck.
    static const ButtonColors Light, White, Deck;
    /// The selected one on the deck, and an opened bead.
    static const ButtonColors Selected, Open;

    /// A component's bead, and the same while another one is chosen.
    static constexpr ButtonColors Of(TarvelComponent component) {
        return {LookOf(component).face, LookOf(component).edge, Palette::Ink, Palette::Soft};
    }
    static constexpr ButtonColors Pale(TarvelComponent component) {
        return {LookOf(component).face * 0.35f + Palette::White * 0.65f, Palette::Line, Palette::Soft, Palette::Soft};
    }
};

inline constexpr ButtonColors ButtonColors::Sun{Palette::Sun, Palette::SunEdge, Palette::Ink, Palette::TextLight};
inline constexpr ButtonColors ButtonColors::SunOnPage{Palette::Sun, Palette::SunEdge, Palette::Ink, Palette::Soft};
inline constexpr ButtonColors ButtonColors::Light{Palette::Mist, Palette::Line, Palette::BaseDark, Palette::Soft};
inline constexpr ButtonColors ButtonColors::White{Palette::White, Palette::Line, Palette::BaseDark, Palette::Soft};
inline constexpr ButtonColors ButtonColors::Deck{Palette::BaseDark, Palette::Deeper, Palette::White,
                                                 Palette::TextLight};
inline constexpr ButtonColors ButtonColors::Selected{Palette::White, Palette::TextLight, Palette::BaseDark,
                                                     Palette::TextLight};
inline constexpr ButtonColors ButtonColors::Open{Palette::Base, Palette::BaseDark, Palette::White, Palette::Soft};

/// Shows the state of the button on its object: the face sinks onto its edge while it is pressed. While the button is
/// not interactable, its words and icon stand in a mere ring, and a face with anything else on it is faint. It also
/// plays the button's sound.
class ButtonLook : public Component {
public:
    static constexpr int SILENT = -1;

    /// The children "Edge" and "Face", and in the latter "Icon", "Text" and "Arrow". Any but the face may be none.
    Ref<Picture> edge;
    Ref<Picture> face;
    Ref<Picture> icon;
    Ref<Label> caption;
    Ref<Picture> arrow;
    /// One of the audio manager's interface sounds.
    int sound = SILENT;

    void SetColors(const ButtonColors& chosen);
    void PlaySound();

    void WhenShown() override;
    void AfterFrame() override;

private:
    void ShowState();
    void ShowRing(bool on);
    void SetInk(const Color& ink);

    /// How far the face has sunk, from 0 to 1.
    float depth = 0;
    bool looksUsable = true;
    ButtonColors colors;
};
