#include "server/logout/logout.h"

#include "server/profile.h"

void Logout::LogoutNow() { Profile::instance->LogOut(Profile::UserFiles::Clear); }
