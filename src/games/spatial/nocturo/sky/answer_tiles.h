#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

class AnswerMark;
class PlayCard;

/// The answers to one of Night Sky's questions: the planets, or the numbers of shooting stars.
class AnswerTiles : public Component {
public:
    std::vector<Ref<PlayCard>> tiles;
    std::vector<Ref<AnswerMark>> marks;
    /// Tells a tile's index.
    Event<int> chosen;

    /// Shows them, without marks.
    void Open();
    /// Rings the one that would have been right.
    void Reveal(int index);
    void Choose(int index) { chosen(index); }
};

// Both are hidden at first. The first tile of the numbers is 1.
Ref<AnswerTiles> AddPlanetTiles(Ref<Object> parent, const Placement& placement);
Ref<AnswerTiles> AddCountTiles(Ref<Object> parent, int count, const Placement& placement);
