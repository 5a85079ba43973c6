#pragma once

#include "engine/core/component.h"

class Label;
class Picture;
class PlayCard;
struct SeedPacket;

/// A seed packet to pick: its flower, swatches of the soils that it grows on, and how many seeds are left.
class Game_Petalune_Flower : public Component {
public:
    static constexpr Vec2 SIZE{440, 132};

    // Set by `AddSeedPacket`
    Ref<PlayCard> look;
    Ref<Picture> flower;
    /// Holds the two that follow.
    Ref<Object> swatches;
    Ref<Picture> soil1;
    Ref<Picture> soil2;
    Ref<Label> number;

    /// An empty packet is faint, and never looks selected.
    void Show(const SeedPacket& packet, bool selected);
};

// Their objects have buttons.
Ref<Game_Petalune_Flower> AddSeedPacket(Ref<Object> parent, std::string name, Placement placement = {});
/// The watering can, with a label for the water that is left.
Ref<PlayCard> AddWaterTool(Ref<Object> parent, std::string name, Placement placement);
