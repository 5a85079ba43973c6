#pragma once

#include "engine/core/object.h"

/// Which edition runs. The server client knows; without one it is the standard edition.
struct Edition {
    static bool IsIndian();
    static bool IsChinese();
};

/// The template of which the server client makes a copy in the Indian edition.
Ref<Object> AddIndianVersionTemplate(Ref<Object> parent);
