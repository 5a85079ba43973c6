/*
 * Switches the app to a fresh temporary data folder and back.
 */
#include "tests/support/temporary_data_folder.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "engine/core/worker.h"
#include "engine/storage/files.h"

TemporaryDataFolder::TemporaryDataFolder()
    : former(Files::DataFolder()), path(std::filesystem::temp_directory_path() / "tarvel-XXXXXX") {
    // `mkdtemp` writes the real name over the X's in `path` itself.
    if (!mkdtemp(path.data())) throw std::runtime_error("Cannot make " + path);
    Files::SetDataFolder(path);
}

TemporaryDataFolder::~TemporaryDataFolder() {
    // Workers may still be using the folder, so they finish before it is switched and deleted.
    Worker::WaitForAll();
    Files::SetDataFolder(former);
    std::error_code ignored;
    // With an error code a failed deletion does not throw out of the destructor.
    std::filesystem::remove_all(path, ignored);
}

std::string TemporaryDataFolder::Path(std::string_view name) const { return Files::Join(path, name); }
