#pragma once

#include <string>

/// How much work one password hash takes.
enum class PasswordCost {
    /// Hard to guess offline, and still well under a second.
    Strong,
    /// For accounts that last as long as a test.
    Cheap,
};

/// The local server's hashes and random tokens.
class ServerSecrets {
public:
    /// Salted, so equal passwords get different hashes.
    static std::string HashPassword(const std::string& password, PasswordCost cost);
    static bool PasswordMatches(const std::string& password, const std::string& hash);

    static std::string NewToken();
    /// What is stored or compared in place of a token or a key.
    static std::string Fingerprint(const std::string& secret);
};
