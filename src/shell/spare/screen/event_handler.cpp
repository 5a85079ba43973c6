/*
 * Stores the main camera's view at creation, converted to landscape, and puts it back when the
 * orientation changes to a landscape one.
 */
#include "shell/spare/screen/event_handler.h"

#include "engine/canvas/camera.h"
#include "engine/canvas/screen.h"

void EventHandler::WhenCreated() {
    // A portrait view is divided by the aspect: at 0.5, size 5 is stored as 10.
    const float share = default_landscape ? 1 : 1 / Screen::Aspect();
    landscapeFOV = Camera::Main()->fieldOfView * share;
    landscapeSize = Camera::Main()->orthographicSize * share;
}

void EventHandler::EveryFrame() {
    if (currentOrientation == lastOrientation) return;
    lastOrientation = currentOrientation;
    UpdateCameraFOV();
}

void EventHandler::UpdateCameraFOV() {
    if (b_ignore || currentOrientation < DeviceOrientation::LandscapeLeft) return;
    Camera::Main()->fieldOfView = landscapeFOV;
    Camera::Main()->orthographicSize = landscapeSize;
}
