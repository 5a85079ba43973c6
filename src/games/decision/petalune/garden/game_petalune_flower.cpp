/*
 * Builds and fills the cards that a player picks from: seed packets and the watering can. Both
 * builders start from a play card and add a button to it, but connect no handler, which is left to
 * the caller. A packet's parts are created once and kept as references; `Show` then rewrites them
 * from a `SeedPacket`, so one card can stand for another flower later.
 */
#include "games/decision/petalune/garden/game_petalune_flower.h"

#include "gameframework/feedback/play_card.h"
#include "games/decision/petalune/garden/garden_images.h"
#include "shell/kit/kit.h"

void Game_Petalune_Flower::Show(const SeedPacket& packet, bool selected) {
    flower->image = ImageOf(packet);
    look->SetSelected(selected && packet.seeds > 0);
    soil1->image = ImageOf(packet.soilType[0]);
    soil2->image = ImageOf(packet.soilType[1]);
    // The second swatch has its picture set either way; only whether it is seen depends on
    // `soilLength`, which can differ from round to round.
    soil2->object->SetActive(packet.soilLength == 2);
    number->text = std::to_string(packet.seeds);
    // Sets alpha both ways, so a card that went faint at 0 seeds comes back when it is shown with
    // seeds again. The number is not in the list and keeps its colour.
    for (const auto& part : {look->picture, flower, soil1, soil2})
        part->color.a = packet.seeds > 0 ? 1 : Palette::DISABLED_ALPHA;
}

Ref<Game_Petalune_Flower> AddSeedPacket(Ref<Object> parent, std::string name, Placement placement) {
    // Replaces whatever size the caller gave, as the offsets below are laid out for 440 by 132.
    placement.size = Game_Petalune_Flower::SIZE;
    auto look = AddPlayCard(parent, std::move(name), placement, Color::Hex(0x6A9322));
    auto packet = look->object->Add<Game_Petalune_Flower>();
    packet->object->Add<Button>();
    packet->look = look;
    look->picture->object->Place({.at = {-158, 6}, .size = {124, 144}});
    look->Show("./art/packet.svg");
    packet->flower = AddShape(look->picture->object, "Kind", Palette::White, 0, {.at = {0, -9}, .size = {104, 104}});
    packet->swatches = look->body->AddChild("Swatches", {.at = {16, 0}, .size = {208, 100}});
    packet->soil1 = AddShape(packet->swatches, "Soil1", Palette::White, 0, {.at = {-54, 0}, .size = {100, 100}});
    packet->soil2 = AddShape(packet->swatches, "Soil2", Palette::White, 0, {.at = {54, 0}, .size = {100, 100}});
    auto bead = AddShape(look->body, "Bead", Palette::Deep, Picture::ROUND, {.at = {170, 0}, .size = {80, 80}});
    packet->number =
        AddValue(bead->object, "Number", "", TypeStyle::Strong.Sized(48).In(Palette::White).OneLine(), Filling());
    return packet;
}

Ref<PlayCard> AddWaterTool(Ref<Object> parent, std::string name, Placement placement) {
    placement.size = {320, 340};
    auto tool = AddPlayCard(parent, std::move(name), placement, Palette::BaseDark);
    tool->object->Add<Button>();
    tool->Show("./art/can.svg");
    tool->picture->object->Place({.at = {0, 50}, .size = {270, 216}});
    tool->label->object->Place({.at = {0, -108}, .size = {280, 100}});
    tool->label->fontSize = 80;
    return tool;
}
