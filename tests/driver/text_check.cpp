/*
 * Goes through the app's list of missing keys from where the last call stopped and throws at the
 * first key that no excuse matches as a whole.
 */
#include "tests/driver/text_check.h"

#include <algorithm>
#include <regex>

#include "shell/localization/missing_texts.h"
#include "tests/driver/driver.h"

namespace {

std::vector<std::regex> excuses;
size_t keysChecked = 0;

}  // namespace

void TextCheck::Excuse(const std::string& keys) { excuses.emplace_back(keys); }

void TextCheck::FailOnMissing() {
    while (keysChecked < MissingTexts::Keys().size()) {
        // The index moves on before the throw, so a key is judged once, by the excuses known at
        // that time.
        const std::string& key = MissingTexts::Keys()[keysChecked++];
        if (std::ranges::none_of(excuses, [&](const std::regex& excuse) { return std::regex_match(key, excuse); })) {
            throw DriveFailure("there is no text for the key \"" + key + "\"");
        }
    }
}
