/*
 * Draws the pictures of the guide pages into the frame they are given. Three of them are composed
 * of shapes, icons and cards, two of these as beads on a thread with places from `DrawThread`, and
 * `DrawFiveSkills` uses that thread for badges. The others are single drawings that fill the
 * frame.
 */
#include "shell/guides/guide_pictures.h"

#include <vector>

#include "shell/kit/kit.h"

namespace {

/// Gives the places of so many beads on it.
std::vector<Placement> DrawThread(Ref<Object> frame, int beads, float size) {
    AddShape(frame, "Thread", Palette::Base, 0, {.size = {0, Measure::THREAD}, .anchors = Anchors::Across});
    std::vector<Placement> places;
    for (int i = 0; i < beads; ++i) {
        // Spreads the centres evenly, with 0.6 of a step left at each end. Three beads lie at
        // 0.1875, 0.5 and 0.8125 of the width; five run from about 0.115 to 0.885, some 146 apart
        // in a frame 760 wide, which leaves room for beads of 120.
        const float share = (static_cast<float>(i) + 0.6f) / (static_cast<float>(beads) + 0.2f);
        places.push_back({.size = Vec2(size), .anchors = Anchors::At(share, 0.5f), .pivot = Vec2(0.5f)});
    }
    return places;
}

/// The bead with the icon `open` is blue.
void DrawIconBeads(Ref<Object> frame, const std::vector<std::string>& icons, const std::string& open = "") {
    const auto places = DrawThread(frame, static_cast<int>(icons.size()), 136);
    for (size_t i = 0; i < icons.size(); ++i) {
        const ButtonColors colors = icons[i] == open ? ButtonColors::Open : ButtonColors::White;
        auto bead = AddShape(frame, "Bead", colors.face, Picture::ROUND, places[i])->object;
        AddIcon(bead, "Icon", icons[i], colors.ink, {.size = {76, 76}});
        // Grows from 136 to about 177. With three beads the centres are 237.5 apart, so it still
        // clears its neighbours.
        if (icons[i] == open) bead->SetScale(1.3f);
    }
}

void DrawCard(Ref<Object> frame, const std::string& game, float x, float side) {
    AddPicture(frame, "Card", "games/" + game + "/card.svg", {.at = {x, 0}, .size = Vec2(side)})->radius =
        Measure::INNER_RADIUS;
}

}  // namespace

void DrawFiveSkills(Ref<Object> frame) {
    const auto places = DrawThread(frame, 5, 120);
    // The index is cast to the component, so the beads follow the order of that enum.
    for (int i = 0; i < std::ssize(places); ++i) AddBadge(frame, "Skill", static_cast<TarvelComponent>(i), places[i]);
}

void DrawGameCards(Ref<Object> frame) {
    DrawCard(frame, "memory/platora", -236, 168);
    // The centres are 236 apart and the half sides add up to 118 + 84 = 202, which leaves a gap of
    // 34 to each smaller card.
    DrawCard(frame, "memory/tilvane", 0, 236);
    DrawCard(frame, "memory/pondivar", 236, 168);
    auto play = AddShape(frame, "Play", Palette::Sun, Picture::ROUND, {.at = {98, -94}, .size = {80, 80}});
    AddIcon(play->object, "Icon", "play", Palette::Ink, {.size = {44, 44}});
}

void DrawSettings(Ref<Object> frame) { DrawIconBeads(frame, {"account", "headband", "sound", "language"}); }

void DrawAttentionCurve(Ref<Object> frame) { AddPicture(frame, "Curve", "shell/guides/art/attention.svg", Filling()); }

void DrawWearer(Ref<Object> frame) { AddPicture(frame, "Wearer", "shell/guides/art/wearer.svg", Filling()); }

void DrawWayToDevice(Ref<Object> frame) { DrawIconBeads(frame, {"settings", "headband", "bluetooth"}, "headband"); }
