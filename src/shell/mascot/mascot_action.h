#pragma once

/// The mascot's gestures: its left and right arm go down or up, its bottom and its top lean to one side.
enum class MascotAction { L_DOWN, L_UP, R_DOWN, R_UP, B_WAVE_R, B_WAVE_L, T_WAVE_R, T_WAVE_L };
