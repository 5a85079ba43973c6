/*
 * Lays out the notice pop-up: a sheet with a heading and a close button, the list of notices on
 * the left and the chosen text on the right. `AddNoticeBoard` then hands these parts to a
 * `grabButtonsFromServer`, which copies the row template for each notice and fills the copies. The
 * names of the row's children are the link between the two, since the rows are filled by `Find`.
 */
#include "server/notices/notice_board.h"

#include "engine/controls/scroll_view.h"
#include "server/notices/grab_buttons_from_server.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/navigation/esc_button.h"

namespace {

constexpr float LIST_WIDTH = 664;
constexpr float HEADER_HEIGHT = 120;

/// As high as its title needs, over a line with the type and the date.
Ref<Object> AddRowTemplate(Ref<Object> list) {
    // The last padding, 80, keeps the line below the title free: the icon reaches up to 24 + 40 =
    // 64 and the date to 20 + 48 = 68.
    auto row = AddColumn(list, "Notice", {.anchors = Anchors::Across}, {.stretch = true, .padding = {32, 24, 32, 80}});
    auto ground = row->Add<Picture>();
    ground->radius = Measure::INNER_RADIUS;
    ground->color = Palette::Mist;
    row->Add<Button>();

    const TypeStyle detail = TypeStyle::Caption.Sized(30).OneLine();
    // The title comes from the server and is shown as plain text, so that marks in it aren't taken
    // for formatting. The same goes for the type and the notice's text.
    AddValue(row, "Title", "", TypeStyle::Strong.Left().Spaced(1.25f), {.anchors = Anchors::Across})->richText = false;
    auto type = AddIcon(row, "Type", "info", Palette::BaseDark,
                        {.at = {32, 24}, .size = {40, 40}, .anchors = Anchors::BottomLeft})
                    ->object;
    AddLabel(type, "Text", "", detail.Left(), {.at = {56, 0}, .size = {320, 48}, .anchors = Anchors::Left})->richText =
        false;
    auto date = AddLabel(row, "Date", "", detail.Right(),
                         {.at = {-32, 20}, .size = {200, 48}, .anchors = Anchors::BottomRight});
    // The type and the date stand at their own anchors instead of being stacked under the title.
    LeaveOut(type);
    LeaveOut(date->object);
    row->SetAside();
    return row;
}

}  // namespace

Ref<Object> AddNoticeBoard(Ref<Object> overlay) {
    auto object = overlay->AddChild("NoticeBoard", {.anchors = Anchors::Fill, .active = false});
    AddEntrance(AddWash(object, "Veil")->object, 0.2f);
    const Panel sheet = AddPanel(object, "Sheet", {.size = {1312, 824}}, {.padding = 48});
    AddText(sheet.page, "Heading", "Notice_Title", TypeStyle::SmallTitle.Left(),
            {.at = {32, 0}, .size = {960, 96}, .anchors = Anchors::TopLeft});
    auto close =
        AddBead(sheet.page, "CloseNoticesButton", "close", {.anchors = Anchors::TopRight}, ButtonColors::Light);
    // Closing only hides the board, so its rows are still there when it opens again.
    close->clicked += {object, &Object::Hide};
    close->object->Add<EscButton>();

    // The height is the page's less the header, and half the header's height moves the list down.
    // On a page of 824 - 2 * 48 = 728 it is 608 high and runs from 120 to the bottom edge.
    const ScrollList rows = AddScrollList(
        sheet.page, "Rows",
        {.at = {0, -HEADER_HEIGHT / 2}, .size = {LIST_WIDTH, -HEADER_HEIGHT}, .anchors = Anchors::LeftEdge}, 8);
    // It begins 24 to the right of the list, at 688, and so follows a change of `LIST_WIDTH`.
    const ScrollList reading =
        AddScrollList(sheet.page, "Reading", Filling({.left = LIST_WIDTH + 24, .top = HEADER_HEIGHT + 20}));

    using enum grabButtonsFromServer::noticeTypes;
    auto board = object->Add<grabButtonsFromServer>();
    // `checkType` falls back to the first entry, so a type that isn't listed gets the "info"
    // picture.
    board->noticeCategory = {{GENERAL, IconImage("info")},
                             {EVENT, IconImage("calendar")},
                             {RELEASE, IconImage("star")},
                             {MAINTENANCE, IconImage("settings")}};
    // `WhenShown` and what it starts use the template and the labels, so all of these have to be
    // set before the board is shown.
    board->rowTemplate = AddRowTemplate(rows.content);
    board->emptyText =
        AddText(sheet.page, "Empty", "Notice_None", TypeStyle::Body.In(Palette::Soft), {.size = {960, 160}});
    board->buttonBoard = reading.view;
    // Stays hidden until a click on a row brings the first text.
    board->buttonBoard->object->Hide();
    board->buttonBoardText =
        AddValue(reading.content, "Text", "", TypeStyle::Body.Left(), {.anchors = Anchors::Across});
    board->buttonBoardText->richText = false;
    return object;
}
