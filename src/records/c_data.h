#pragma once

#include <memory>

/// One value of a save store, known by its id. Its owner and the store share the cell.
template <class T>
struct CData {
    using Shared = std::shared_ptr<CData>;

    static Shared Make(T value, int id) { return std::make_shared<CData>(CData{std::move(value), id}); }

    T m_Data{};
    int id = 0;
};
