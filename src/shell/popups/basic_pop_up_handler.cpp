#include "shell/popups/basic_pop_up_handler.h"

#include "engine/canvas/label.h"
#include "engine/layout/layout.h"
#include "shell/kit/palette.h"
#include "shell/localization/localized.h"

void BasicPopUpHandler::DisplayOKPopUp(const std::string& text, float height) {
    pop_ok.bgPanel->Get<Layout>()->minSize.y = height;
    Show(text);
}

void BasicPopUpHandler::KeepInSight(Ref<Object> part) {
    const Ref<Object> card = pop_ok.bgPanel, screen = card->Parent();
    Layout::Settle(card);
    const float toEdge = (screen->MeasuredSize().y - card->size.y) / 2 - Measure::MARGIN;
    const bool isHigh = screen->FromWorld(part->ToWorld({})).y > screen->Bounds().Centre().y;
    card->at.y = isHigh ? -toEdge : toEdge;
}

void BasicPopUpHandler::DisplayMessageKeyOKPopUp(const std::string& key) { Show(Localized(key)); }

void BasicPopUpHandler::Show(const std::string& text) {
    pop_ok.bgPanel->at.y = 0;
    pop_ok.text->text = text;
    pop_ok.obj->Show();
}
