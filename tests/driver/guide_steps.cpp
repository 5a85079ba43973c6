/*
 * Two script steps that hand true or false to `Driver::SetGuides`.
 */
#include "tests/driver/driver.h"

namespace {

const DriveStep guidesOn("guides on", "", [](Driver&, const StepWords&) { Driver::SetGuides(true); });
const DriveStep guidesOff("guides off", "", [](Driver&, const StepWords&) { Driver::SetGuides(false); });

}  // namespace
