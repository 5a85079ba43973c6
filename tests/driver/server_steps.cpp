#include "standins/server/local_server.h"
#include "tests/driver/driver.h"
#include "tests/support/signed_in.h"

namespace {

const DriveStep serverOff("server off", "", [](Driver& driver, const StepWords&) { driver.OwnServer().Stop(); });
const DriveStep serverOn("server on", "", [](Driver& driver, const StepWords&) { driver.OwnServer().Start(); });
const DriveStep guest("guest", "", [](Driver& driver, const StepWords&) { SignInAsGuest(driver); });

}  // namespace
