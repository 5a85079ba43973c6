/*
 * Checks what a regional edition changes: logos, currency and replaced pictures. Each test writes
 * a setting first, then plays from the sign-in screen to the page about the app, and at last opens
 * a small shop screen of its own. The setting has to be there before the app is started.
 */
#include "engine/storage/settings.h"
#include "shell/regional/indian_version.h"
#include "shell/spare/localization/localize_price.h"
#include "shell/spare/regional/indian_version_image_replacement.h"
#include "tests/shell/shell_fixture.h"

class EditionsTest : public ShellFixture {
protected:
    /// Signs in and opens the page about the app. Gives the files of the logos on the way.
    std::string Logos() {
        auto fileOf = [&](const char* name) {
            const std::string image = Shown(name)->Get<Picture>()->image;
            // Keeps what follows the last slash, so "a/b/x.svg" gives "x.svg". Without a slash,
            // npos + 1 wraps to 0 and the whole name is kept.
            return image.substr(image.rfind('/') + 1);
        };
        UntilShown("GuestButton");
        // Read before the tap, since signing in leaves this screen.
        const std::string first = fileOf("MakerLogo");
        Play("tap GuestButton \n until scene main \n wait 2 \n tap AboutButton \n wait 1");
        return first + " " + fileOf("MakerLogo") + " " + fileOf("TabLogo");
    }

    void OpenShop() {
        Open([&](const AppScreen& made) {
            AddValue(made.content, "Price", "")->object->Add<LocalizePrice>()->value = 200;
            // The replacement starts inactive, so it is seen only if the component turns it on.
            made.content->Add<IndianVersionImageReplacement>()->replacementImage = {
                made.content->AddChild("Regional", {.active = false})};
        });
        RunFrames();
    }
};

TEST_F(EditionsTest, TheIndianOneHasRupeesAndItsOwnPictures) {
    Settings::Set("indian_edition", "true");
    EXPECT_EQ(Logos(), "vennora.svg vennora.svg tab_logo.svg");
    EXPECT_TRUE(IndianVersion::instance);
    OpenShop();
    // The number stays 200 and only its form changes; the other edition shows the same value as
    // $200.00.
    EXPECT_EQ(Shown("Price")->Get<Label>()->text, "Rs200");
    ExpectShown("Regional");
}

TEST_F(EditionsTest, TheChineseOneHasItsOwnLogos) {
    Settings::Set("build_version", "ChineseStaging");
    EXPECT_EQ(Logos(), "vennora_cn.svg vennora_cn.svg tab_logo_cn.svg");
    EXPECT_EQ(Shown("TabLine")->size.x, 4220);
    EXPECT_FALSE(IndianVersion::instance);
    OpenShop();
    Play("expect text $200.00 \n expect hidden Regional");
}
