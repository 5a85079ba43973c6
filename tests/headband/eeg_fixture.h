#pragma once

#include <string>
#include <vector>

#include "engine/core/clock.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"
#include "tests/support/engine_fixture.h"

/// An EEG handler alone, whose headband is connected, upright and streaming but has had no contact yet.
class EegFixture : public EngineFixture {
protected:
    EegFixture() {
        Clock::SetWallTime(1'600'000'000'000);
        BluetoothLE::btStatus = BluetoothLE::CONNECTED;
        eeg->EEG_Start();
        eeg->EEG_GetAccXYZ("<0>1>0>");
    }

    static std::string Repeated(const std::string& text, int times) {
        std::string all;
        for (int i = 0; i < times; ++i) all += text;
        return all;
    }

    /// A raw message in which so many channels have contact.
    static std::string Raw(int good) { return "<" + Repeated("00A>", 250 * good) + Repeated("000>", 250 * (4 - good)); }

    void Contacts(const std::vector<int>& history) {
        for (int good : history) eeg->EEG_GetData(Raw(good));
    }

    Ref<EEGHandler> eeg = scene->AddChild("MainGame")->Add<EEGHandler>();
};
