#pragma once

#include "engine/database/table.h"

/// The device's copy of the user's profile. A database has one such row.
struct UserProfile {
    /// The user does not want to see the headband help again.
    bool b_donotShow = false;
    std::string userName;
    std::string userEmail;
    std::string userSex;
    std::string userEdu;
    std::string userJob;
    std::string userCountry;
    std::string userCity;
    std::string userDOB;
    // The account's kind, in the server's words.
    std::string userType;
    std::string subType;

    TABLE_ROW(UserProfile, b_donotShow, userName, userEmail, userSex, userEdu, userJob, userCountry, userCity, userDOB,
              userType, subType)
};
