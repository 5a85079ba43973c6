#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

/// An ordered list of things that have a `name`.
template <class Asset>
class AssetList {
public:
    virtual ~AssetList() = default;

    const std::vector<Asset>& Assets() const { return csvList; }
    /// Copies the first of that name into `result`, if there is one.
    bool FindAsset(std::string_view assetName, Asset& result) const {
        auto found = std::ranges::find(csvList, assetName, &Asset::name);
        if (found != csvList.end()) result = *found;
        return found != csvList.end();
    }
    bool HasAsset(const Asset& asset) const { return std::ranges::count(csvList, asset.name, &Asset::name) > 0; }

    /// Also when there is one of that name.
    void AddNewAsset(Asset asset) {
        csvList.push_back(std::move(asset));
        WhenChanged();
    }
    void ClearAll() {
        csvList.clear();
        WhenChanged();
    }

private:
    virtual void WhenChanged() {}

    std::vector<Asset> csvList;
};
