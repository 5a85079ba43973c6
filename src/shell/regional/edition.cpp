#include "shell/regional/edition.h"

#include "server/profile.h"
#include "shell/regional/indian_version.h"
#include "shell/regional/indian_version_images_localization.h"

bool Edition::IsIndian() { return Profile::instance && Profile::instance->b_IndianVersion; }

bool Edition::IsChinese() { return Profile::instance && Profile::instance->b_ForChina; }

Ref<Object> AddIndianVersionTemplate(Ref<Object> parent) {
    auto regional = parent->AddTemplate("IndianVersion");
    regional->Add<IndianVersion>()->PantreloIcon = "games/memory/platora/card_india.svg";
    regional->Add<IndianVersionImagesLocalization>();
    return regional;
}
