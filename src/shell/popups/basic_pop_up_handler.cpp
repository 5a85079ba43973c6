/*
 * Fills the scene's single OK pop-up and then shows it, so a second message takes the place of one
 * that is still open.
 */
#include "shell/popups/basic_pop_up_handler.h"

#include "engine/canvas/label.h"
#include "engine/layout/layout.h"
#include "shell/localization/localized.h"

void BasicPopUpHandler::DisplayOKPopUp(const std::string& text, float height) {
    pop_ok.bgPanel->Get<Layout>()->minSize.y = height;
    pop_ok.text->text = text;
    pop_ok.obj->Show();
}

void BasicPopUpHandler::DisplayMessageKeyOKPopUp(const std::string& key) {
    pop_ok.text->text = Localized(key);
    pop_ok.obj->Show();
}
