#include "server/profile.h"

Routine Profile::LoadUpdatedData() {
    b_loadedProfile = true;
    co_return;
}
