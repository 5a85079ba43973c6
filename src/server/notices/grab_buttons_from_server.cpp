/*
 * Fills the notice board with a row for each usable notice and opens a notice's text when its row
 * is clicked. `WhenShown` either fetches the list or reuses `received`, and both ways end in
 * `populateNoticeBoard`. The flag and the reply are shared by all boards of a run, while the rows
 * belong to one board. Rows are added without clearing older ones, so the filling needs an empty
 * board.
 */
#include "server/notices/grab_buttons_from_server.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "server/profile.h"
#include "shell/kit/palette.h"
#include "shell/kit/texts.h"

namespace {

/// By `noticeTypes`.
constexpr const char* TYPE_NAMES[] = {"GENERAL", "EVENT", "RELEASE", "MAINTENANCE"};

// What the board shows at most, whatever the server sends
constexpr size_t MOST_NOTICES = 100;
// Also the limit for a notice's type.
constexpr int LONGEST_TITLE = 200;
constexpr int LONGEST_CONTENT = 4000;

}  // namespace

void grabButtonsFromServer::WhenShown() {
    if (!alreadyPopulated) {
        StartRoutine(Fetch());
    } else if (grabButton.empty()) {
        // An earlier board has fetched the notices, and this one has no rows yet. Once it has
        // rows, showing it again changes nothing.
        populateNoticeBoard(received);
    }
}

Routine grabButtonsFromServer::Fetch() {
    emptyText->object->Hide();
    Run step = Profile::instance->Ping();
    co_await step;
    if (Profile::ServerWasReached()) {
        Profile::returnNoticeDel returnNotice;
        returnNotice += {this, &grabButtonsFromServer::populateNoticeBoard};
        step = StartRoutine(Profile::instance->getActiveNotices(returnNotice));
        co_await step;
    }
    // `populateNoticeBoard` has set the flag if a proper list came. An unreachable server, a
    // failed request and a reply without a list all go on to the offline text.
    if (alreadyPopulated) co_return;
    Localize(emptyText, "PopUp_Offline_Title");
    emptyText->object->Show();
}

void grabButtonsFromServer::populateNoticeBoard(const Json& notices) {
    // Set before the rows are made, so even an empty list counts as received and isn't asked for
    // again.
    alreadyPopulated = notices["data"].IsArray();
    if (!alreadyPopulated) return;
    received = notices;
    for (const Json& notice : notices["data"].Items()) {
        const std::optional<DateTime> start = DateTime::Parse(notice["startDate"].AsString());
        // A notice without a readable start date or a title is skipped and doesn't count towards
        // the limit.
        if (start && notice["title"].IsString() && grabButton.size() < MOST_NOTICES)
            AddRow(notice, start->Format("d/M/yyyy"));
    }
    Localize(emptyText, "Notice_None");
    emptyText->object->SetActive(grabButton.empty());
}

void grabButtonsFromServer::AddRow(const Json& notice, const std::string& date) {
    // Taken before the row is added, so it equals the row's place in `grabButton`, by which `Open`
    // finds it.
    const int index = static_cast<int>(grabButton.size());
    const std::string type = Strings::Slice(notice["type"].AsString(), 0, LONGEST_TITLE);
    const Ref<Object> row = grabButton.emplace_back(Copy(rowTemplate));
    row->name = "Notice" + std::to_string(index);
    row->Find("Title")->Get<Label>()->text = Strings::Slice(notice["title"].AsString(), 0, LONGEST_TITLE);
    row->Find("Type")->Get<Picture>()->image = noticeCategory[checkType(type)].eventImages;
    row->Find("Type/Text")->Get<Label>()->text = type;
    row->Find("Date")->Get<Label>()->text = date;
    // The text is bound to the click, so `Open` doesn't have to look into the reply again.
    row->Get<Button>()->clicked +=
        {this, &grabButtonsFromServer::Open, index, Strings::Slice(notice["content"].AsString(), 0, LONGEST_CONTENT)};
}

int grabButtonsFromServer::checkType(const std::string& type) const {
    for (int i = 0; i < std::ssize(noticeCategory); ++i) {
        // `TYPE_NAMES` is indexed by the enum's value, so both must keep the same order. The
        // result is the place in `noticeCategory`, which may be ordered otherwise.
        if (type == TYPE_NAMES[static_cast<int>(noticeCategory[i].types)]) return i;
    }
    Log::Info("problem at checkType");
    // The caller uses this as an index, so `noticeCategory` must not be empty.
    return 0;
}

void grabButtonsFromServer::Open(int index, const std::string& content) {
    for (const Ref<Object>& row : grabButton) {
        row->Get<Picture>()->color = row == grabButton[index] ? Palette::Sky : Palette::Mist;
    }
    populateButtonBoard(content);
}

void grabButtonsFromServer::populateButtonBoard(const std::string& populateText) {
    buttonBoard->object->Show();
    buttonBoardText->text = populateText;
    // The view is shared by all notices and may still be scrolled from the one before.
    buttonBoard->SetScrollPosition({0, 1});
}
