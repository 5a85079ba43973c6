/*
 * Lets a script play the headband, its wearer and the Bluetooth setting of the device. The table
 * at the end ties the words of each step to a function. Most steps go through `Change`, which
 * finds the simulated headband, alters it and runs frames; connecting instead waits for the app,
 * before the offer and after it. Any of these steps starts the app if it isn't running yet.
 */
#include "headband/bluetooth_le.h"
#include "standins/headband/simulated_headband.h"
#include "tests/driver/driver.h"

namespace {

// The app starts before the simulation is looked up, and the result is dereferenced at once, so
// one must be installed by then.
SimulatedHeadband& Headband(Driver& driver) {
    if (!driver.HasStarted()) driver.Start();
    return *SimulatedHeadband::Installed();
}

// The cast cuts off the fraction: 3.9 becomes 3, and -70.5 becomes -70.
int WholeNumber(const StepWords& words) { return static_cast<int>(words.Number(0)); }

bool IsOn(const StepWords& words) {
    // A mistyped word has to fail here, or it would count as "off".
    if (words.Word(0) != "on" && words.Word(0) != "off") throw DriveFailure("expected \"on\" or \"off\"");
    return words.Word(0) == "on";
}

/// Has the simulated headband change, and runs the frame in which the app hears of it.
template <void (*CHANGE)(SimulatedHeadband&, const StepWords&)>
void Change(Driver& driver, const StepWords& words) {
    // As a template argument, the function becomes part of the type of step, so each `Change<...>`
    // is a plain function with the signature that the table needs.
    CHANGE(Headband(driver), words);
    driver.RunFrames();
}

void Connect(Driver& driver, const StepWords&) {
    SimulatedHeadband& headband = Headband(driver);
    // The offer is made once, so the app's Bluetooth must be ready first. The step ends only when
    // the app itself reports the connection, and later steps can rely on it.
    driver.WaitUntil([] { return BluetoothLE::instance && BluetoothLE::btSetting; }, "Bluetooth to be ready");
    headband.OfferToConnect();
    driver.WaitUntil(BluetoothLE::IsConnected, "the headband to connect");
}

// The functions that need no words still take them, to fit the parameter of `Change`.
void SwitchOn(SimulatedHeadband& headband, const StepWords&) { headband.SetPower(true); }
void SwitchOff(SimulatedHeadband& headband, const StepWords&) { headband.SetPower(false); }
void Drop(SimulatedHeadband& headband, const StepWords&) { headband.DropLink(); }
void Attention(SimulatedHeadband& headband, const StepWords& words) { headband.wearer.attention = words.Number(0); }
void Relaxation(SimulatedHeadband& headband, const StepWords& words) { headband.wearer.relaxation = words.Number(0); }
void Workload(SimulatedHeadband& headband, const StepWords& words) { headband.wearer.workload = words.Number(0); }
void Contacts(SimulatedHeadband& headband, const StepWords& words) { headband.wearer.contacts = WholeNumber(words); }
void Wear(SimulatedHeadband& headband, const StepWords& words) { headband.wearer.worn = IsOn(words); }
void Battery(SimulatedHeadband& headband, const StepWords& words) { headband.battery = WholeNumber(words); }
void Neighbour(SimulatedHeadband& headband, const StepWords& words) { headband.AddNeighbour(WholeNumber(words)); }
void Bluetooth(SimulatedHeadband& headband, const StepWords& words) { headband.SetBluetooth(IsOn(words)); }

// The second text names the words that a step takes. The functions above pass numbers on without
// comparing them with the ranges given there.
const DriveStep HEADBAND_STEPS[] = {
    {"headband connect", "", Connect},
    {"headband on", "", Change<SwitchOn>},
    {"headband off", "", Change<SwitchOff>},
    {"headband drop", "", Change<Drop>},
    {"headband attention", "0..100", Change<Attention>},
    {"headband relaxation", "0..1", Change<Relaxation>},
    {"headband workload", "0..1", Change<Workload>},
    {"headband contacts", "0..4", Change<Contacts>},
    {"headband wear", "on|off", Change<Wear>},
    {"headband battery", "PERCENT", Change<Battery>},
    {"headband neighbour", "DBM", Change<Neighbour>},
    {"bluetooth", "on|off", Change<Bluetooth>},
};

}  // namespace
