/*
 * Tells which edition runs and prepares the pictures that depend on it. The Indian and Chinese
 * checks read the profile and give false until there is one, so an answer taken early can change
 * later. The English-only check reads a setting and can be asked at any time.
 */
#include "shell/regional/edition.h"

#include "engine/storage/settings.h"
#include "server/profile.h"
#include "shell/regional/indian_version.h"
#include "shell/regional/indian_version_images_localization.h"
#include "shell/regional/vennora_logo_changer.h"

bool Edition::IsIndian() { return Profile::instance && Profile::instance->b_IndianVersion; }

bool Edition::IsChinese() { return Profile::instance && Profile::instance->b_ForChina; }

bool Edition::IsEnglishOnly() { return Settings::GetBool("indian_edition"); }

void AddMakerLogo(Ref<Object> parent, Placement placement, Color color) {
    // Overrides whatever size the caller put into the placement.
    placement.size = {280, 72};
    auto logo = AddPicture(parent, "MakerLogo", "", placement);
    logo->color = color;
    logo->takesTouches = false;
    // Sets the image anew each frame, so a logo built before the profile exists still changes to
    // the Chinese one.
    auto changer = logo->object->Add<VennoraLogoChanger>();
    changer->vennoraLogo = logo;
    changer->defaultLogo = "shell/regional/art/vennora.svg";
    changer->chineseLogo = "shell/regional/art/vennora_cn.svg";
}

Ref<Object> AddIndianVersionTemplate(Ref<Object> parent) {
    auto regional = parent->AddTemplate("IndianVersion");
    regional->Add<IndianVersion>()->PantreloIcon = "games/memory/platora/card_india.svg";
    auto dishes = regional->Add<IndianVersionImagesLocalization>();
    for (const char* dish : {"samosa", "jalebi", "dosa", "laddu", "mango", "curry", "chai", "chilli", "kulfi",
                             "coconut", "barfi", "banana"})
        dishes->localizedImages.push_back(std::string("games/memory/platora/art/india/") + dish + ".svg");
    return regional;
}
