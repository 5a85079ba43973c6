/*
 * Checks that an app started with a damaged device identifier takes it over again from the folder
 * of its guest, and that a sound one is kept.
 */
#include "app/app.h"

#include <gtest/gtest.h>

#include "engine/platform/platform.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "records/user_folder.h"
#include "tests/support/temporary_data_folder.h"

namespace {

TEST(AppTest, ADamagedDeviceIdentifierComesBackFromTheGuestsFolder) {
    const std::string guest = "0123456789abcdef0123456789abcdef";
    const std::string another(guest.rbegin(), guest.rend());
    // Empty, too short, and of the right length but without digits; the last is sound apart from
    // its line break and wins over the guest's folder.
    for (const auto& [stored, used] : {std::pair(std::string(), guest),
                                       {guest.substr(0, 20), guest},
                                       {std::string(32, '\0'), guest},
                                       {another + "\n", another}}) {
        TemporaryDataFolder folder;
        Files::Write(folder.Path("device-id"), stored);
        Files::MakeFolder(UserFolder::Of(guest + Settings::Get("guest_email_suffix")));
        const App app({});
        EXPECT_EQ(Platform::DeviceIdentifier(), used);
        // The damaged file is kept under another name.
        EXPECT_EQ(Files::Exists(folder.Path("device-id.broken")), used == guest);
    }
}

}  // namespace
