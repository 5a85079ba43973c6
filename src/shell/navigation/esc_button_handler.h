#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"

/// Hands the back key to whoever is in the chain. With nobody there, the key sends the app to the background.
class EscButtonHandler : public Component {
public:
    /// A target and one of its operations.
    using EscEvent = Event<>::Binding;

    /// The chain: `EscButtonHandler::EscFunction += {this, &HelpPanel::ExitHelp}`. A press runs all of it in order.
    /// Every dispatcher empties it when it is created, so a scene's dispatcher stands before all that join.
    static inline Event<> EscFunction;

    /// The dispatcher that lives through scene changes. That there is none is logged.
    static Ref<EscButtonHandler> Instance();

    void Escape();
    /// Sends the app to the background, unless others stand in the chain.
    void ExitApplication();

    void WhenCreated() override;
    void EveryFrame() override;

private:
    static inline Ref<EscButtonHandler> m_Instance;
};
