/*
 * Marks a user's folder with an empty file inside it, so the mark outlasts a restart and
 * disappears together with the folder. `Any` looks through the folders of all users for such a
 * file.
 */
#include "server/client/kept_folders.h"

#include <algorithm>

#include "engine/storage/files.h"
#include "records/user_folder.h"

namespace {

std::string MarkIn(const std::string& folder) { return Files::Join(folder, "kept.dat"); }

}  // namespace

void KeptFolders::Mark(const std::string& email) {
    const std::string folder = UserFolder::Of(email);
    if (!email.empty() && Files::FolderExists(folder)) Files::Write(MarkIn(folder), "");
}

void KeptFolders::Unmark(const std::string& email) { Files::Delete(MarkIn(UserFolder::Of(email))); }

bool KeptFolders::Any() {
    return std::ranges::any_of(UserFolder::All(),
                               [](const std::string& folder) { return Files::Exists(MarkIn(folder)); });
}
