#pragma once

#include "engine/core/object.h"
#include "engine/math/color.h"

/// Which edition runs. The server client knows; without one it is the standard edition.
struct Edition {
    static bool IsIndian();
    static bool IsChinese();
    /// The Indian edition is. The build says so, since the first language is chosen before there is a server client.
    static bool IsEnglishOnly();
};

/// The maker's logo in this edition, 280 by 72.
void AddMakerLogo(Ref<Object> parent, Placement placement, Color color);

/// The template of which the server client makes a copy in the Indian edition.
Ref<Object> AddIndianVersionTemplate(Ref<Object> parent);
