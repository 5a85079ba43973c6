#pragma once

#include <string>

#include "shell/kit/inputs.h"

class Selector;

struct SelectorOptions {
    std::string icon;
    Ground ground = Ground::Deck;
    bool searchable = false;
};

/// The hidden blocker that the selectors of a screen share.
Ref<Object> AddSelectorBlocker(Ref<Object> overlay);

/// A selector without entries, as large as a field, in a slot called `name` + "Slot". The text of `titleKey` stands in
/// it until something is chosen, and above its open list.
Ref<Selector> AddSelector(Ref<Object> parent, const std::string& name, const std::string& titleKey, Ref<Object> blocker,
                          const SelectorOptions& options = {});
