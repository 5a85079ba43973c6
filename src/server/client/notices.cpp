/*
 * Fetches the active notices, latest start date first, and passes them to the callback, which a
 * failed request leaves uncalled.
 */
#include "server/profile.h"
#include "server/replies.h"

Routine Profile::getActiveNotices(returnNoticeDel del) {
    const ApiCall notices(API_GETACTIVENOTICES + SetQueryString({{"sort", "startDate"}, {"order", "desc"}}));
    Run sending = StartRoutine(SendOrForceLogout(notices, LogoutPopUp::Plain));
    co_await sending;
    if (!notices.Reply().Failed()) del(ReplyJson(notices.Reply()));
}
