#pragma once

#include <string>
#include <vector>

#include "engine/core/ref.h"
#include "engine/math/color.h"

class Game_NMRA_Character;

/// The pictures and colours that people are made of. It dresses them at random, and seldom in the rarest colours.
struct Face_resources {
    using Pictures = std::vector<std::string>;
    using Person = Ref<Game_NMRA_Character>;

    static constexpr const char* DOCTORS_COAT = "gameframework/people/art/doctors_coat.svg";
    /// How many first names each sex has in every language.
    static constexpr int NAMES = 39;

    // Open and closed eyes are paired by index, and so are the back and the front of long hair.
    Pictures f_eyes_open, f_eyes_blink, f_hair_back, f_hair_front, f_body, f_face, f_nose, f_mouth, f_clothes;
    Pictures m_eyes_open, m_eyes_blink, m_hair_front, m_face_hair, m_body, m_face, m_nose, m_mouth, m_clothes;
    /// For both sexes.
    Pictures glasses;
    /// From light to dark.
    std::vector<Color> skincolor;
    /// From index 12 on they are rare.
    std::vector<Color> haircolor;

    static const Face_resources& Packaged();
    /// In the present language; `number` runs from 1 to `NAMES`.
    static std::string Name(bool isMale, int number);

    void MaleCharacterGeneration(Person tmpcharacter) const;
    void FemaleCharacterGeneration(Person tmpcharacter) const;
    /// Gives the target the source's look, but for the side on which the hair is parted.
    static void CloneCharacter(Person sourceCharacter, Person targetCharacter, bool reposiz);

    int DrawSkinColor() const;
    int DrawHairColor() const;
};
