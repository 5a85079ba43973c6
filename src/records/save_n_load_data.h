#pragma once

#include <optional>
#include <string>
#include <vector>

#include "records/c_data.h"

/// A small store of values that is saved as one file. Owners add their cells in the order of the ids, so that a cell's
/// id is also its position; a loaded store has cells of its own.
class SaveNLoadData {
public:
    template <class T>
    using Cells = std::vector<typename CData<T>::Shared>;

    int userid = 0;
    Cells<int> intList;
    Cells<std::string> stringList;
    Cells<float> floatList;
    Cells<bool> boolList;

    // A cell whose id is present gives its value to the present cell; any other is itself appended.
    void AddIntList(const Cells<int>& theList);
    void AddStringList(const Cells<std::string>& theList);
    void AddFloatList(const Cells<float>& theList);
    void AddBoolList(const Cells<bool>& theList);
    /// Adds the first `tmpY` cells of each of the first `tmpX` rows.
    void AddFloat2DArrayList(int tmpX, int tmpY, const std::vector<Cells<float>>& theList);

    /// The cell with the id `secretId` stays out of the log.
    void PrintStringsList(std::optional<int> secretId = std::nullopt) const;
    void PrintIntList() const;
    void PrintFloatList() const;
    void PrintBoolList() const;

    /// Replaces the file in one step. Only its owner can read it. A failure is logged and gives false.
    bool Save(const std::string& path) const;
    /// No value when the file is missing, or when it is broken: then it is logged and set aside.
    static std::optional<SaveNLoadData> Load(const std::string& path);
};
