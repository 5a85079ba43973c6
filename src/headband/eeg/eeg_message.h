#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

/// The pieces of one of the plug-in's messages, "<12.5>0>-3>". The text must outlive it.
class EEGMessage {
public:
    using Reader = std::optional<float> (*)(std::string_view piece);

    /// `messageName` stands in the log when something is wrong.
    EEGMessage(std::string_view messageName, std::string_view text);

    static std::optional<float> Decimal(std::string_view piece);
    /// A signed sample of twelve bits, in hexadecimal digits.
    static std::optional<float> Sample(std::string_view piece);

    /// With fewer pieces than the buffer is long, it is filled with `fill` and that is logged.
    bool IsTooShortFor(std::span<float> buffer, float fill) const;

    /// Calls `store(index, value)` for each piece that is not empty. An unreadable one, or one beyond `count`, ends
    /// that: it is logged and gives false.
    template <class Store>
    bool ReadStrictly(size_t count, Reader read, Store store) const {
        for (size_t i = 0; i < pieces.size(); ++i) {
            if (pieces[i].empty()) continue;
            std::optional<float> value = i < count ? read(pieces[i]) : std::nullopt;
            if (!value) {
                Complain(i < count ? "holds a value that is no number" : "is too long");
                return false;
            }
            store(i, *value);
        }
        return true;
    }

    /// Each piece as a decimal number, or none where it is no such thing. It is logged unless there are from `fewest`
    /// to `most` values, all readable.
    std::vector<std::optional<float>> ReadLeniently(size_t fewest, size_t most) const;

private:
    void Complain(std::string_view fault) const;

    std::string_view name;
    /// The empty one behind the last ">" counts.
    std::vector<std::string_view> pieces;
};
