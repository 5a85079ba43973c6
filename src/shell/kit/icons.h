#pragma once

#include <string>

#include "engine/core/object.h"
#include "shell/kit/palette.h"

class Picture;

/// What kind of news a message is. Each has a shape of its own.
enum class Sign { Right, Wrong, Warning, Question, Info };

/// The resource of an icon: "home" is shell/art/icons/home.svg.
std::string IconImage(const std::string& icon);

// None of these takes touches.

/// 56 square unless sized.
Ref<Picture> AddIcon(Ref<Object> parent, std::string name, const std::string& icon, Color color = Palette::BaseDark,
                     Placement placement = {});
/// 72 square unless sized.
Ref<Picture> AddSign(Ref<Object> parent, std::string name, Sign sign, Placement placement = {});
/// A flat disc in a component's colour with its "Icon"; 72 unless sized.
Ref<Picture> AddBadge(Ref<Object> parent, std::string name, TarvelComponent component, Placement placement = {});
/// A box, pill or disc that is only there to be seen.
Ref<Picture> AddShape(Ref<Object> parent, std::string name, Color color, float radius, const Placement& placement);
/// The spinning top above the app's name, 440 wide and 640 high.
Ref<Object> AddLogo(Ref<Object> parent, std::string name, Placement placement = {});
