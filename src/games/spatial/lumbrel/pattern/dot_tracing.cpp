/*
 * Follows a finger over the dots and judges what it presses and reaches. Each line has a gap of
 * links still to draw; a stroke starts at either end of it, and Link narrows it by one until the
 * ends meet. Begin must come first, then Press, the Reach calls and Release for each stroke.
 * Bonuses travel back in the Step, while counts, times and shares stay here.
 */
#include "games/spatial/lumbrel/pattern/dot_tracing.h"

#include <algorithm>
#include <utility>

void DotTracing::Begin(DotPattern dealt, float secondsPerLink) {
    pattern = std::move(dealt);
    comboTimer = secondsPerLink;
    gaps.clear();
    for (const DotPattern::Line& line : pattern.lines) gaps.push_back({0, line.Links()});
    correctDots = wrongDots = 0;
    timetakentoDraw = 0;
    stroke.reset();
    pre_Click.reset();
    shares = {};
}

DotTracing::Step DotTracing::Press(BoardDot dot, float now) {
    oneshotBeingDraw = combo_length = 0;
    timeDrawing = dotClickTime = now;
    for (int line = 0; line < std::ssize(gaps); ++line) {
        const auto [first, last] = gaps[line];
        const DotChain& dots = pattern.lines[line].dots;
        // A finished line offers no start, and neither does a dot in the middle of a gap.
        if (first == last || (dot != dots[first] && dot != dots[last])) continue;
        stroke = Stroke{line, dot == dots[first]};
        return {Step::Kind::Start};
    }
    return CheckWrongDot(dot);
}

DotTracing::Step DotTracing::Reach(BoardDot dot, float now) {
    if (!stroke || dot == StrokeDot()) return {};
    const Gap gap = gaps[stroke->line];
    // While a stroke runs its gap is open, since Link drops the stroke on closing it, so the next
    // index lies within the line.
    if (dot == pattern.lines[stroke->line].dots[stroke->fromFirst ? gap.first + 1 : gap.last - 1]) return Link(now);
    if (HasLink(dot)) return {};
    // This has to precede CheckWrongDot, which may set the number of links in this stroke back to
    // 0.
    CheckAccuracy();
    combo_length = 0;
    return CheckWrongDot(dot);
}

void DotTracing::Release(float now) {
    timetakentoDraw += now - timeDrawing;
    if (oneshotBeingDraw > 0) CheckAccuracy();
    stroke.reset();
}

DotTracing::Step DotTracing::Link(float now) {
    currentline = stroke->line;
    const int links = pattern.lines[currentline].Links();
    Gap& gap = gaps[currentline];
    if (++oneshotBeingDraw == links) CheckAccuracy();
    // Moving timeDrawing up to now leaves Release only the time since the last link to add.
    timetakentoDraw += now - std::exchange(timeDrawing, now);
    // An untouched gap marks the first link of the line, so this test must run before the gap
    // narrows. The speed bonus is thus timed from the press and not from the first link.
    if (gap.last - gap.first == links) lineStartTime = dotClickTime;
    stroke->fromFirst ? ++gap.first : --gap.last;
    ++correctDots;

    Step step{.kind = Step::Kind::Link, .combo_length = ++combo_length, .endsLine = gap.first == gap.last};
    if (combo_length >= 2) step.comboBonus = combo_length * COMBO_BONUS;
    if (step.endsLine && now - lineStartTime < comboTimer * static_cast<float>(links)) step.speedBonus = SPEED_BONUS;
    if (step.endsLine) stroke.reset();
    return step;
}

DotTracing::Step DotTracing::CheckWrongDot(BoardDot dot) {
    // Only an immediate repeat is free: the wrong dots A, B, A count three times.
    if (std::exchange(pre_Click, dot) == dot) return {};
    oneshotBeingDraw = 0;
    ++wrongDots;
    return {Step::Kind::Wrong};
}

void DotTracing::CheckAccuracy() {
    // currentline outlives Begin, so it can lie past the end in a round with fewer lines. A share
    // once set stays, even at 0, and later strokes cannot raise it.
    if (currentline >= std::ssize(gaps) || shares[currentline]) return;
    shares[currentline] = 100 * oneshotBeingDraw / pattern.lines.at(currentline).Links();
}

std::optional<BoardDot> DotTracing::StrokeDot() const {
    if (!stroke) return std::nullopt;
    const Gap gap = gaps[stroke->line];
    return pattern.lines[stroke->line].dots[stroke->fromFirst ? gap.first : gap.last];
}

bool DotTracing::HasLink(BoardDot dot) const {
    for (size_t line = 0; line < gaps.size(); ++line) {
        const DotChain& dots = pattern.lines[line].dots;
        const auto index = std::ranges::find(dots, dot) - dots.begin();
        if (index == std::ssize(dots)) continue;
        const auto [first, last] = gaps[line];
        // With 4 links and the gap {1, 4}, dots 0 and 1 have a link and dots 2 to 4 have none. The
        // tests of first and last against the line's ends keep an untouched end from counting as
        // drawn.
        return (first > 0 && index <= first) || (last < pattern.lines[line].Links() && index >= last);
    }
    return false;
}

std::vector<BoardDot> DotTracing::FreeEnds(BoardDot dot) const {
    for (size_t line = 0; line < gaps.size(); ++line) {
        const DotChain& dots = pattern.lines[line].dots;
        const auto [first, last] = gaps[line];
        if (first != last && std::ranges::count(dots, dot) > 0) return {dots[first], dots[last]};
    }
    return {};
}

std::vector<BoardDot> DotTracing::OpenEnds(BoardDot dot) const {
    std::vector<BoardDot> ends = FreeEnds(dot);
    std::erase_if(ends, [&](BoardDot end) { return !HasLink(end); });
    return ends;
}

BoardDot DotTracing::LastDot(int line) const {
    const DotChain& dots = pattern.lines[line].dots;
    // The index falls to 0 only if all links were closed from the far end, which makes the first
    // dot the one reached last.
    return gaps[line].last == 0 ? dots.front() : dots.back();
}

int DotTracing::CompletePercent() const {
    int sum = 0;
    for (const std::optional<int>& share : shares) sum += share.value_or(0);
    // A line without a share counts as 0, so 100 and an unset share make 50. The division needs at
    // least one line.
    return sum / static_cast<int>(gaps.size());
}

int DotTracing::BestPoints(int pointsPerLink) const {
    int points = 0;
    for (const DotPattern::Line& line : pattern.lines) {
        const int links = line.Links();
        // The combo on a line of 3 links pays 0, 10 and 15, and (3 * 4 / 2 - 1) * 5 is the same
        // 25. A single link gives 0.
        points += links * pointsPerLink + (links * (links + 1) / 2 - 1) * COMBO_BONUS + SPEED_BONUS;
    }
    return points;
}
