/*
 * Builds the log-out check and wires its pop-ups to the stages of `LogoutCheck`. One holder object
 * carries the check, the upload checker and the `Logout` that ends the session. Two of the
 * questions lead straight to `Logout::LogoutNow`, while the one about plays leads back into the
 * check.
 */
#include "server/logout/logout_panels.h"

#include "server/logout/logout.h"
#include "server/logout/logout_check.h"
#include "server/logout/unhurried_answer.h"
#include "server/uploads/check_not_uploaded.h"
#include "shell/kit/kit.h"

namespace {

/// Staying is the safe answer.
PopUp AddQuestion(Ref<Object> parent, std::string name, Sign sign, std::string textKey, std::string answerKey,
                  Event<>::Binding goOn) {
    const PopUp popUp =
        AddPopUp(parent, std::move(name), {.sign = sign, .heading = "Logout_Heading", .text = std::move(textKey)});
    // `AddLogoutCheck` finds this button again by its name, so the two must agree.
    popUp.AddAnswer("YesButton", std::move(answerKey), ButtonColors::Light)->clicked += std::move(goOn);
    popUp.AddAnswer("NoButton", "Common_Cancel");
    return popUp;
}

}  // namespace

Ref<LogoutCheck> AddLogoutCheck(const AppScreen& screen) {
    Ref<Object> holder = screen.content->AddChild("LogoutCheck");
    Ref<LogoutCheck> check = holder->Add<LogoutCheck>();
    check->uploadChecker = holder->Add<CheckNotUploaded>();
    check->blocker = AddWash(screen.overlay, "LogoutBlocker", Color::Clear)->object;
    check->blocker->Hide();
    const Event<>::Binding logOut{holder->Add<Logout>(), &Logout::LogoutNow};

    const PopUp last =
        AddQuestion(screen.overlay, "LogoutPopup", Sign::Question, "Logout_Text", "Logout_Confirm", logOut);
    // `ExplainLogOut` rewrites the text of this question, so its label is kept too; the other two
    // keep the text they get here.
    check->logoutPopup = last.object;
    check->logoutText = last.text;
    // Accepting the loss of plays says nothing about records. Its answer therefore goes on to
    // `continueLogOut`, which looks for unsent records before the last question.
    check->logoutConfirmationPopup =
        AddQuestion(screen.overlay, "UnsentPlaysPopup", Sign::Warning, "Logout_UnsentPlays", "Logout_Anyway",
                    {check, &LogoutCheck::continueLogOut})
            .object;
    const PopUp unsentRecords = AddQuestion(screen.overlay, "UnsentRecordsPopup", Sign::Warning, "Logout_UnsentRecords",
                                            "Logout_Anyway", logOut);
    check->logoutConfirmationPopup_Assessment = unsentRecords.object;
    // It looks like the question before it, and nothing more is asked after it.
    unsentRecords.buttons->Find("YesButton")->Add<UnhurriedAnswer>();
    return check;
}
