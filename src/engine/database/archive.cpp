#include "engine/database/archive.h"

#include <zip.h>

#include <array>
#include <memory>

namespace {

// zlib's own default. libzip would take level 9, which needs several times as long for the same size.
constexpr int DEFLATE_LEVEL = 6;

using Source = std::unique_ptr<zip_source_t, decltype(&zip_source_free)>;
using Zip = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using Entry = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

void Require(bool succeeded, zip_error_t* error) {
    if (!succeeded) throw Archive::Error(zip_error_strerror(error));
}

Source SourceOf(std::string_view bytes) {
    Source source(zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr), zip_source_free);
    if (!source) throw std::bad_alloc();
    return source;
}

Zip Open(const Source& source, int flags) {
    zip_error_t error;
    zip_error_init(&error);
    std::unique_ptr<zip_error_t, decltype(&zip_error_fini)> cleanUp(&error, zip_error_fini);
    Zip zip(zip_open_from_source(source.get(), flags, &error), zip_discard);
    Require(zip != nullptr, &error);
    zip_source_keep(source.get());
    return zip;
}

// Sizes that an archive states are not trusted: this reads until the end, where the checksums are tested.
std::string ReadAll(auto* handle, auto read, zip_error_t* error) {
    std::string bytes;
    std::array<char, 65536> block;
    while (zip_int64_t size = read(handle, block.data(), block.size())) {
        Require(size > 0, error);
        bytes.append(block.data(), size);
    }
    return bytes;
}

/// Like `zip_fread`, but a wrong checksum is no error.
zip_int64_t ReadUnchecked(zip_file_t* file, void* block, zip_uint64_t size) {
    const zip_int64_t count = zip_fread(file, block, size);
    return count < 0 && zip_error_code_zip(zip_file_get_error(file)) == ZIP_ER_CRC ? 0 : count;
}

std::string ReadEntry(zip_t* zip, const zip_stat_t& entry, const std::string& password, zip_flags_t flags, auto read) {
    Entry file(zip_fopen_index_encrypted(zip, entry.index, flags, password.c_str()), zip_fclose);
    Require(file != nullptr, zip_get_error(zip));
    return ReadAll(file.get(), read, zip_file_get_error(file.get()));
}

void AddEntry(zip_t* zip, const std::string& entry, std::string_view content, const std::string& password) {
    Source source = SourceOf(content);
    zip_int64_t index = zip_file_add(zip, entry.c_str(), source.get(), ZIP_FL_ENC_GUESS);
    Require(index >= 0, zip_get_error(zip));
    zip_source_keep(source.get());
    Require(zip_set_file_compression(zip, index, ZIP_CM_DEFLATE, DEFLATE_LEVEL) == 0, zip_get_error(zip));
    Require(zip_file_set_encryption(zip, index, ZIP_EM_AES_256, password.c_str()) == 0, zip_get_error(zip));
}

}  // namespace

std::string Archive::Pack(const std::string& entry, std::string_view content, const std::string& password) {
    Source archive = SourceOf({});
    Zip zip = Open(archive, ZIP_TRUNCATE);
    AddEntry(zip.get(), entry, content, password);
    Require(zip_close(zip.get()) == 0, zip_get_error(zip.get()));
    static_cast<void>(zip.release());  // Closing has freed it.

    Require(zip_source_open(archive.get()) == 0, zip_source_error(archive.get()));
    return ReadAll(archive.get(), zip_source_read, zip_source_error(archive.get()));
}

std::string Archive::Unpack(std::string_view archive, const std::string& entry, const std::string& password) {
    Zip zip = Open(SourceOf(archive), ZIP_RDONLY);
    zip_stat_t stat;
    if (zip_stat(zip.get(), entry.c_str(), 0, &stat) != 0) throw Error("the archive does not hold " + entry);
    if (stat.crc != 0) return ReadEntry(zip.get(), stat, password, 0, zip_fread);

    // 7-Zip leaves the checksum out, and libzip before 1.9 compares it all the same. The encryption's own check then
    // tells of damage, but only reading the compressed bytes is sure to arrive there.
    ReadEntry(zip.get(), stat, password, ZIP_FL_COMPRESSED, zip_fread);
    return ReadEntry(zip.get(), stat, password, 0, ReadUnchecked);
}
