#pragma once

#include <array>
#include <string>

/// One of the three ways to follow a family's programme.
struct Intensity {
    /// A programme whose name holds this has the intensity.
    const char* word;
    const char* name;
    const char* key;
};

inline constexpr std::array<Intensity, 3> INTENSITIES = {{{"Relax", "Relaxed", "Diff_Relaxed"},
                                                          {"Moderate", "Moderate", "Diff_Moderate"},
                                                          {"Intensive", "Intensive", "Diff_Intensive"}}};

/// The programmes whose names begin alike. The app has texts and a picture for five families; any other goes by the
/// server's words.
struct ProgrammeFamily {
    std::string Title;
    /// That of its first programme.
    std::string Description;

    /// The known word that its title holds, else the title.
    std::string Word() const;
    /// In the user's language; the first is bold by its mark-up.
    std::string ShownTitle() const;
    std::string PlainTitle() const;
    std::string ShownDescription() const;
    std::string Icon() const;
};
