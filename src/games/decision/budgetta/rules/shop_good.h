#pragma once

#include <string>
#include <vector>

/// Something that the shop sells.
struct ShopGood {
    /// Of its picture.
    std::string name;
    float minPrice = 1;
    float maxPrice = 1;
    /// 1 is food, 2 household and clothes, 3 appliances, 4 luxuries.
    int category = 0;

    /// From lines of these four cells. A broken line is logged and left out.
    static std::vector<ShopGood> ReadAll(const std::string& resource);

    bool IsSoldAt(int level) const;
    /// The whole price that a number from its range stands for, in the edition's money.
    int PriceFor(float drawn) const;
};
