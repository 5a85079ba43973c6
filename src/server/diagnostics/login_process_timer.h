#pragma once

#include "engine/core/component.h"
#include "engine/core/log.h"
#include "engine/text/date_time.h"

/// Measures the start-up, from the first log-in scene until the user's progress is loaded.
class LoginProcessTimer : public Component {
public:
    static inline Ref<LoginProcessTimer> Instance;

    void StopTimer() const { Log::Info("Time elapsed: {} second/s", (DateTime::Now() - startDT).TotalSeconds()); }

    void WhenCreated() override {
        if (Instance) return object->Destroy();
        Instance = this;
        object->KeepAcrossScenes();
        startDT = DateTime::Now();
    }

private:
    DateTime startDT;
};
