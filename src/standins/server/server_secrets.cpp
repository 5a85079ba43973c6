/*
 * Makes password hashes, tokens and fingerprints with libsodium. Password hashes are salted, so
 * the same password gives a new text each time and needs PasswordMatches; a fingerprint is the
 * same each time and can be compared directly.
 */
#include "standins/server/server_secrets.h"

#include <sodium.h>

#include <array>
#include <stdexcept>

namespace {

using SecretBytes = std::array<unsigned char, 32>;

void NeedSodium() {
    // Starting again is harmless and returns 1; only a negative result is a failure.
    if (sodium_init() < 0) throw std::runtime_error("libsodium does not start");
}

std::string Hex(const SecretBytes& bytes) {
    // Two digits for each byte and the closing zero: 65 characters for 32 bytes.
    char text[2 * sizeof bytes + 1];
    return sodium_bin2hex(text, sizeof text, bytes.data(), bytes.size());
}

}  // namespace

std::string ServerSecrets::HashPassword(const std::string& password, PasswordCost cost) {
    NeedSodium();
    const bool cheap = cost == PasswordCost::Cheap;
    char hash[crypto_pwhash_STRBYTES];
    if (crypto_pwhash_str(hash, password.data(), password.size(),
                          cheap ? crypto_pwhash_OPSLIMIT_MIN : crypto_pwhash_OPSLIMIT_INTERACTIVE,
                          cheap ? crypto_pwhash_MEMLIMIT_MIN : crypto_pwhash_MEMLIMIT_INTERACTIVE) != 0) {
        throw std::runtime_error("No memory to hash a password");
    }
    // The text holds its salt and cost, so PasswordMatches needs neither and checks hashes of both
    // costs.
    return hash;
}

bool ServerSecrets::PasswordMatches(const std::string& password, const std::string& hash) {
    NeedSodium();
    return crypto_pwhash_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}

std::string ServerSecrets::NewToken() {
    NeedSodium();
    SecretBytes bytes;
    randombytes_buf(bytes.data(), bytes.size());
    return Hex(bytes);
}

std::string ServerSecrets::Fingerprint(const std::string& secret) {
    NeedSodium();
    SecretBytes bytes;
    crypto_generichash(bytes.data(), bytes.size(), reinterpret_cast<const unsigned char*>(secret.data()), secret.size(),
                       nullptr, 0);
    return Hex(bytes);
}
