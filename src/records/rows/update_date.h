#pragma once

#include "engine/database/table.h"

/// When the database was last synchronised with the server. A database has one such row.
struct UpdateDate {
    std::string updateDate;

    TABLE_ROW(UpdateDate, updateDate)
};
