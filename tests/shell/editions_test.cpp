#include "engine/storage/settings.h"
#include "shell/localization/localize_price.h"
#include "shell/regional/indian_version.h"
#include "shell/regional/indian_version_image_replacement.h"
#include "shell/regional/tarvel_bottom_tab.h"
#include "shell/regional/vennora_logo_changer.h"
#include "tests/shell/shell_fixture.h"
#include "tests/support/signed_in.h"

/// A screen with everything that an edition changes.
class EditionsTest : public ShellFixture {
protected:
    void OpenEdition(const char* setting, const char* value) {
        Settings::Set(setting, value);
        SignInAsGuest(*this);
        TextHandler::instance->SetLanguage(IndexOf(Language::HU));
        Open([&](const AppScreen& made) {
            price = AddValue(made.content, "Price", "");
            price->object->Add<LocalizePrice>()->value = 20.5f;
            regional = made.content->AddChild("Regional", {.active = false});
            made.content->Add<IndianVersionImageReplacement>()->replacementImage = {regional};

            logo = AddIcon(made.content, "Logo", "home");
            auto changer = made.content->Add<VennoraLogoChanger>();
            changer->vennoraLogo = logo;
            changer->defaultLogo = IconImage("home");
            changer->chineseLogo = IconImage("star");
            auto tab = made.content->Add<TarvelBottomTab>();
            tab->tarvelLogo = AddIcon(made.content, "TabLogo", "home");
            tab->tabLine = line = made.content->AddChild("Line");
        });
        RunFrames();
    }

    Ref<Label> price;
    Ref<Object> regional;
    Ref<Picture> logo;
    Ref<Object> line;
};

TEST_F(EditionsTest, TheIndianOneHasRupeesAndItsOwnPictures) {
    OpenEdition("indian_edition", "true");
    EXPECT_TRUE(IndianVersion::instance);
    EXPECT_EQ(price->text, "Rs20.5");
    EXPECT_TRUE(regional->IsShown());
    EXPECT_EQ(logo->image, IconImage("home"));
    EXPECT_EQ(line->size.x, 0);
}

TEST_F(EditionsTest, TheChineseOneHasItsOwnLogos) {
    OpenEdition("build_version", "ChineseStaging");
    EXPECT_FALSE(IndianVersion::instance);
    EXPECT_EQ(price->text, "$20.50");
    EXPECT_FALSE(regional->IsShown());
    EXPECT_EQ(logo->image, IconImage("star"));
    EXPECT_EQ(line->size.x, 4220);
}
