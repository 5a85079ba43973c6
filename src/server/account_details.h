#pragma once

#include <optional>
#include <string>

/// What a user has entered in an account form. A text that was not asked for or not chosen is empty.
struct AccountDetails {
    std::string email;
    std::string name;
    std::string password;
    bool emailMe = false;
    /// "MMyyyy", as `Profile::CheckDate` makes it.
    std::string dob;
    /// None until a gender has been chosen.
    std::optional<bool> isMale;
    // The codes of the form lists
    std::string job;
    std::string education;
    std::string country;
    std::string city;
    /// Set once a parent has given their consent.
    std::optional<std::string> parentEmail;
};
