/*
 * Lays out a month's page with a strip of month names above it, and fills the same day cells anew
 * whenever the month changes. The strip holds the chosen month; its pageChanged leads to
 * UpdateMonth, which works out each cell's date and looks up its mark. Marks are kept by date and
 * not by cell, so they outlast turning the page. GenerateMonths has to run before the cells mean
 * anything, since it sets the year.
 */
#include "games/decision/calendro/board/wall_calendar.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "games/decision/calendro/board/horizontal_scroll_snap.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 CELL_PITCH{145.5f, 94};
constexpr int SHEET_ROWS = MonthData::MOST_ROWS - 1;
constexpr float STRIP_HEIGHT = 104;
/// Above the first row of days, and below the last.
constexpr float DAYS_TOP = STRIP_HEIGHT + 50;
constexpr float DAYS_FOOT = 12;
// With seven columns and five rows this is 1042.5 by 636. A sixth row is not included, as it has
// paper of its own.
constexpr Vec2 SHEET_SIZE{CELL_PITCH.x * MonthData::WEEK + 24, DAYS_TOP + CELL_PITCH.y * SHEET_ROWS + DAYS_FOOT};
constexpr float SHEET_RADIUS = 36;
constexpr float MONTH_PITCH = 114;
constexpr float LEAST_SWIPE = 80;
constexpr Color ROSE = LookOf(TarvelComponent::Memory).face;
constexpr Color ROSE_EDGE = LookOf(TarvelComponent::Memory).edge;

// The integer division makes the middle column 0: of seven, column 3 is at 0 and column 0 at
// -436.5.
float ColumnAt(int column) { return CELL_PITCH.x * static_cast<float>(column - MonthData::WEEK / 2); }

void AddPaper(Ref<Object> parent) {
    const Color edge = LookOf(TarvelComponent::DecisionMaking).edge;
    AddShape(parent, "Edge", edge, SHEET_RADIUS, Filling({.top = 10, .bottom = -10}));
    AddShape(parent, "Face", Palette::White, SHEET_RADIUS, Filling());
}

/// The rail that the sheet hangs from. It is wider, so that all twelve names are large.
void AddMonthSlider(Ref<Object> hanging, Ref<WallCalendar> calendar) {
    auto rail = hanging->AddChild(
        "Rail", {.at = {0, 3}, .size = {MonthData::MONTHS * MONTH_PITCH + 16, STRIP_HEIGHT}, .anchors = Anchors::Top});
    AddShape(rail, "Edge", ROSE_EDGE, 36, Filling({.top = 7, .bottom = -7}));
    AddShape(rail, "Face", ROSE, 36, Filling());
    auto strip =
        AddBox(rail, "MonthStrip", Color::Clear, 0, {.size = {MonthData::MONTHS * MONTH_PITCH, STRIP_HEIGHT}})->object;
    auto slider = calendar->sliderMonth = strip->Add<HorizontalScrollSnap>();
    slider->pitch = MONTH_PITCH;
    slider->scaleFunc.colorTarget = 0.8f;
    slider->pill = AddShape(strip, "Present", Palette::White, 28, {.size = {MONTH_PITCH - 6, 84}})->object;
    for (int page = 0; page < MonthData::MONTHS; ++page) {
        // Dividing by 2.0f keeps the half: twelve names lie from -627 to 627, each in the middle
        // of the span that Follow maps to its page.
        auto month = AddText(
            strip, fmt::format("Month{}", page + 1), fmt::format("Calendro_Month{}", page + 1),
            TypeStyle::Strong.Sized(38).OneLine(),
            {.at = {MONTH_PITCH * (page - (MonthData::MONTHS - 1) / 2.0f), 0}, .size = {MONTH_PITCH, STRIP_HEIGHT}});
        month->takesTouches = true;
        // A card may be dragged to its month first.
        auto held = month->object->Add<TouchArea>();
        held->entered += {slider, &HorizontalScrollSnap::HoldOver, page};
        held->exited += {slider, &HorizontalScrollSnap::PassOn};
        // A card let go over a name opens that month at once, without the wait of HoldOver, and is
        // not placed on a day.
        held->dropped += {slider, &HorizontalScrollSnap::GoTo, page};
        // The order matters, as a name's index in this list is its page number.
        slider->scaleFunc.elementList.push_back(month);
    }
    auto touch = strip->Add<TouchArea>();
    touch->pressed += {slider, &HorizontalScrollSnap::Follow};
    touch->dragged += {slider, &HorizontalScrollSnap::Follow};
    slider->pageChanged += {calendar, &WallCalendar::UpdateMonth};
}

Ref<Game_Calendro_DateButton> AddDay(Ref<Object> page, int cell) {
    // Cells run row by row: cell 9 is column 2 of row 1, at x = -145.5 and y = -154 - 94 = -248.
    const Vec2 place{ColumnAt(cell % MonthData::WEEK),
                     -DAYS_TOP - CELL_PITCH.y * static_cast<float>(cell / MonthData::WEEK)};
    auto area =
        AddBox(page, "Day", Color::Clear, 0, {.at = place, .size = CELL_PITCH, .anchors = Anchors::Top})->object;
    area->Add<TouchArea>();
    auto day = area->Add<Game_Calendro_DateButton>();
    day->cell = AddShape(area, "Cell", Palette::Sky, 18, Filling(Margins::All(5)));
    // Between the cell and the number, so the hint darkens the day but not its digits.
    day->shade = AddShape(area, "Shade", Color::Clear, 18, Filling(Margins::All(5)));
    day->ring = AddShape(area, "Ring", Palette::Sun, 24, Filling(Margins::All(-3)))->object;
    AddShape(day->ring, "Glow", Palette::Glow, 14, Filling(Margins::All(12)));
    day->numberTxt = AddValue(area, "Text", "", TypeStyle::Strong.Sized(48), Filling());
    day->pin = AddShape(area, "Pin", Color::White, 0, {.at = {48, 22}, .size = {44, 44}});
    return day;
}

}  // namespace

void WallCalendar::GenerateMonths(int ofYear) {
    year = ofYear;
    marks.clear();
    sliderMonth->Rewind();
    // Called directly because Rewind does not raise pageChanged. The year and the emptied marks
    // must be in place by now.
    UpdateMonth();
}

void WallCalendar::UpdateMonth() {
    const int month = sliderMonth->scaleFunc.c_Index + 1;
    const MonthData page(year, month);
    // The blank cells before the first day count too: 30 days that start on weekday 7 need 6 + 30
    // = 36 cells, one more than five rows have.
    const bool isLong = page.i_startingDay - 1 + page.i_endDay > MonthData::WEEK * SHEET_ROWS;
    sixthWeek->SetActive(isLong);
    // The footnote is five columns wide. Moved by one, it leaves the first two free for the days
    // of the sixth week.
    footnote->at.x = isLong ? CELL_PITCH.x : 0;
    for (int cell = 0; const auto& day : days) {
        day->i_monthNum = month;
        day->i_dateNum = page.DayInCell(cell++);
        // Cells outside the month have no positive date and disappear, so they can neither be seen
        // nor dropped on.
        day->object->SetActive(day->i_dateNum > 0);
        day->numberTxt->text = std::to_string(day->i_dateNum);
        const auto mark = marks.find({month, day->i_dateNum});
        day->pin->object->SetActive(mark != marks.end());
        if (mark != marks.end()) day->pin->image = mark->second;
        day->cell->color = mark != marks.end() ? Color{0.8f, 0.8f, 0.8f} : Palette::Sky;
    }
    // A ring belongs to a cell, which may now stand for another date.
    Hover({});
}

void WallCalendar::TurnPage(const Pointer& swipe) {
    // The press position is wrapped in a pointer so that both ends are converted to the calendar's
    // units before they are compared with LEAST_SWIPE.
    const Pointer start{.position = swipe.pressPosition};
    const Vec2 way = swipe.PositionIn(object) - start.PositionIn(object);
    // A swipe by (-100, 40) goes one month on; (-60, 0) is too short and (100, 120) too steep.
    // Step stops at the first and last month.
    if (std::abs(way.x) >= std::max(LEAST_SWIPE, std::abs(way.y))) sliderMonth->Step(way.x < 0 ? 1 : -1);
}

void WallCalendar::Mark(Ref<Game_Calendro_DateButton> day, const std::string& image) {
    // A second appointment dropped on the same day replaces the picture of the first.
    marks[{day->i_monthNum, day->i_dateNum}] = image;
    UpdateMonth();
}

void WallCalendar::Hover(Ref<Object> over) {
    for (const auto& day : days) day->ring->SetActive(day->object == over);
}

Ref<Game_Calendro_DateButton> WallCalendar::Day(int month, int date) const {
    for (const auto& day : days) {
        if (day->i_monthNum == month && day->i_dateNum == date) return day;
    }
    return {};
}

Ref<WallCalendar> AddWallCalendar(Ref<Object> parent, Vec2 top) {
    auto hanging =
        AddShape(parent, "Calendar", Color::Clear, 0, {.at = top, .size = SHEET_SIZE, .pivot = Vec2(0.5f, 1)})->object;
    hanging->Add<OpacityGroup>();
    auto calendar = hanging->Add<WallCalendar>();
    AddPaper(hanging);
    // Two rows high but lowered by one, so that it overlaps the sheet's last row and covers its
    // rounded corners. Added before the days, which are drawn on top of it.
    calendar->sixthWeek = hanging->AddChild(
        "SixthWeek", {.at = {0, -CELL_PITCH.y}, .size = {0, 2 * CELL_PITCH.y}, .anchors = Anchors::BottomEdge});
    AddPaper(calendar->sixthWeek);
    auto sheet = hanging->AddChild("Sheet", Filling());

    for (int column = 0; column < MonthData::WEEK; ++column) {
        AddText(sheet, "Weekday", fmt::format("Calendro_Weekday{}", column), TypeStyle::Caption.Sized(30).Bold(),
                {.at = {ColumnAt(column), -STRIP_HEIGHT}, .size = {CELL_PITCH.x, 52}, .anchors = Anchors::Top});
    }
    auto page = AddBox(sheet, "Page", Color::Clear, 0, Filling())->object;
    page->SendToBack();
    page->Add<TouchArea>()->dragEnded += {calendar, &WallCalendar::TurnPage};
    for (int cell = 0; auto& day : calendar->days) day = AddDay(page, cell++);
    AddMonthSlider(hanging, calendar);
    calendar->footnote = hanging->AddChild(
        "Footnote", {.at = {0, -SHEET_SIZE.y}, .size = {5 * CELL_PITCH.x, CELL_PITCH.y}, .anchors = Anchors::Top});
    return calendar;
}
