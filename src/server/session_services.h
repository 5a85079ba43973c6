#pragma once

#include "engine/core/object.h"

class Profile;

/// Adds the objects without a face that the scene "login" brings into the app: `Profile` with its requester, the
/// database handler, the connection check and the catalogue reader. It comes after the scene's text and pop-up
/// handlers. The caller sets the log-in fields, `loginPanel` (hidden at first) and `loadingText` of what it returns;
/// whatever it binds or calls later goes to `Profile::instance`, which after a log-out is an earlier one.
Ref<Profile> AddSessionServices(Ref<Object> scene);
