/*
 * Lays out 27 generated people in three rows of nine for viewing, the first two rows built by
 * AddPerson and the last by AddStandingPerson.
 */
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

void AddPeoplePage(Ref<Object> page) {
    AddShape(page, "Ground", Color::Hex(0xDDD2FA), 0, Filling(Margins::All(-40)));
    const Face_resources& faces = Face_resources::Packaged();
    for (int i = 0; i < 27; ++i) {
        // Columns run from -816 to 816 and rows stand at 390, 80 and -230; i = 10 gives (-612,
        // 80).
        const Placement place{.at = {(i % 9 - 4) * 204, 390 - i / 9 * 310}, .scale = 0.66f};
        auto person = i < 18 ? AddPerson(page, "Person", place) : AddStandingPerson(page, "Person", place);
        i % 2 == 0 ? faces.MaleCharacterGeneration(person) : faces.FemaleCharacterGeneration(person);
        // The last person has an even index, so MaleCharacterGeneration runs on it before its
        // clothes image is replaced.
        if (i == 26) person->clothes->image = Face_resources::DOCTORS_COAT;
    }
}
