/*
 * Loads the picture series and colours for people once, then dresses figures from them at random.
 * Both generators follow the same path: body parts and skin first, then hair and its colour, then
 * the parts that may be absent. Pictures that belong together are chosen by one shared index, and
 * colours pass through weighted draws. Cloning copies a finished look layer by layer instead of
 * drawing a new one.
 */
#include "gameframework/people/face_resources.h"

#include <fmt/core.h>

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/storage/resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "shell/localization/localized.h"

namespace {

constexpr int COMMON_HAIR_COLORS = 12;

/// "art/glasses_1.svg" and on.
Face_resources::Pictures Series(const std::string& name) {
    Face_resources::Pictures pictures;
    // The next number follows from how many were found, starting at 1. The series ends at the
    // first number without a file, so a gap hides all later pictures.
    const auto next = [&] { return fmt::format("gameframework/people/art/{}_{}.svg", name, pictures.size() + 1); };
    while (Resources::Exists(next())) pictures.push_back(next());
    return pictures;
}

std::vector<Color> Colors(std::initializer_list<uint32_t> codes) {
    std::vector<Color> colors;
    for (uint32_t code : codes) colors.push_back(Color::Hex(code));
    return colors;
}

/// Shows a part with one of its pictures, or with the opposite probability hides it.
void Perhaps(Ref<Picture> part, float probability, const Face_resources::Pictures& pictures) {
    part->object->SetActive(Chance::Hits(probability));
    // A hidden part keeps its former picture, so check that it is active before reading its image.
    if (part->object->IsActive()) part->image = Chance::OneOf(pictures);
}

// Switches between the long and the short set, so a figure can be dressed again as the other sex.
// All hair is coloured, hidden parts and beard included, so that whatever is shown matches.
void WearHair(Face_resources::Person person, bool isLong, Color color) {
    for (const auto& hair : {person->hair_back, person->hair_front_F}) hair->object->SetActive(isLong);
    person->hair_front_M->object->SetActive(!isLong);
    for (const auto& hair : {person->hair_back, person->hair_front_F, person->hair_front_M, person->facehair})
        hair->color = color;
    // Mirrors the long front hair half of the time. The value is set and not multiplied, so
    // earlier dressings have no influence.
    person->hair_front_F->object->scale.x = Chance::Hits(0.5f) ? -1 : 1;
}

}  // namespace

const Face_resources& Face_resources::Packaged() {
    // Built at the first call and shared from then on, so the search for files runs once. The
    // initializers must keep the order in which the struct declares its fields.
    static const Face_resources packaged{
        .f_eyes_open = Series("f_eyes_open"),
        .f_eyes_blink = Series("f_eyes_blink"),
        .f_hair_back = Series("f_hair_back"),
        .f_hair_front = Series("f_hair_front"),
        .f_body = Series("f_body"),
        .f_face = Series("f_face"),
        .f_nose = Series("f_nose"),
        .f_mouth = Series("f_mouth"),
        .f_clothes = Series("f_clothes"),
        .m_eyes_open = Series("m_eyes_open"),
        .m_eyes_blink = Series("m_eyes_blink"),
        .m_hair_front = Series("m_hair_front"),
        .m_face_hair = Series("m_face_hair"),
        .m_body = Series("m_body"),
        .m_face = Series("m_face"),
        .m_nose = Series("m_nose"),
        .m_mouth = Series("m_mouth"),
        .m_clothes = Series("m_clothes"),
        .glasses = Series("glasses"),
        .skincolor = Colors({0xFFE9DB, 0xFDDFC8, 0xFAD4B4, 0xF6C9A4, 0xEFBB8E, 0xE3A977, 0xD39762, 0xBF8250, 0xA96E42,
                             0x955E38, 0x835130, 0x734629}),
        .haircolor = Colors({0x221E24, 0x2E2A36, 0x3D2B22, 0x54382A, 0x6F4528, 0x8C5A30, 0xA9522C, 0xCF7433, 0xD6A447,
                             0xEBC96F, 0x8E949C, 0xC9CDD3, 0xD1507C, 0x3F7FC4})};
    return packaged;
}

std::string Face_resources::Name(bool isMale, int number) {
    // The number is padded to four digits: man 7 has the key "Name_M_0007".
    return Localized(fmt::format("Name_{}_{:04}", isMale ? 'M' : 'F', number));
}

// Moves most draws at either end three places towards the middle. Of 12 colours, 9 to 11 become 6
// to 8 in 80% of cases, and 0 to 2 become 3 to 5 in 70%. With even draws, each of the darkest
// three comes up in about 1.7% of cases, each of the lightest three in 2.5%, and the others in 14
// to 15%. The shifts stay in range for this palette's size; adjust the limits if it changes.
int Face_resources::DrawSkinColor() const {
    const int drawn = Chance::Below(static_cast<int>(skincolor.size()));
    if (drawn >= 9 && Chance::Hits(0.8f)) return drawn - 3;
    if (drawn <= 2 && Chance::Hits(0.7f)) return drawn + 3;
    return drawn;
}

int Face_resources::DrawHairColor() const {
    const int drawn = Chance::Below(static_cast<int>(haircolor.size()));
    // A rare colour is drawn again among the first 12 in 80% of cases. With 14 colours and even
    // draws, the last two together remain at 2/14 × 0.2, about 3%.
    return drawn >= COMMON_HAIR_COLORS && Chance::Hits(0.8f) ? Chance::Below(COMMON_HAIR_COLORS) : drawn;
}

void Face_resources::MaleCharacterGeneration(Person tmpcharacter) const {
    tmpcharacter->body->image = Chance::OneOf(m_body);
    tmpcharacter->clothes->image = Chance::OneOf(m_clothes);
    tmpcharacter->SetSkinColor(skincolor[DrawSkinColor()]);
    tmpcharacter->face->image = Chance::OneOf(m_face);
    tmpcharacter->nose->image = Chance::OneOf(m_nose);
    tmpcharacter->mouth->image = Chance::OneOf(m_mouth);
    // One index picks both pictures, so the open series must be at least as long as the closed
    // one, or the lookup runs past its end.
    const int eyes = Chance::Below(static_cast<int>(m_eyes_blink.size()));
    tmpcharacter->SetEyes(m_eyes_open[eyes], m_eyes_blink[eyes]);

    WearHair(tmpcharacter, false, haircolor[DrawHairColor()]);
    tmpcharacter->hair_front_M->image = Chance::OneOf(m_hair_front);
    Perhaps(tmpcharacter->facehair, 0.2f, m_face_hair);
    Perhaps(tmpcharacter->glasses, 0.3f, glasses);
}

void Face_resources::FemaleCharacterGeneration(Person tmpcharacter) const {
    tmpcharacter->body->image = Chance::OneOf(f_body);
    tmpcharacter->clothes->image = Chance::OneOf(f_clothes);
    tmpcharacter->SetSkinColor(skincolor[DrawSkinColor()]);
    tmpcharacter->face->image = Chance::OneOf(f_face);
    tmpcharacter->nose->image = Chance::OneOf(f_nose);
    tmpcharacter->mouth->image = Chance::OneOf(f_mouth);
    const int eyes = Chance::Below(static_cast<int>(f_eyes_blink.size()));
    tmpcharacter->SetEyes(f_eyes_open[eyes], f_eyes_blink[eyes]);

    WearHair(tmpcharacter, true, haircolor[DrawHairColor()]);
    // Back and front must come from the same style. The index is drawn from the fronts, so each
    // front needs a back of the same number.
    const int style = Chance::Below(static_cast<int>(f_hair_front.size()));
    tmpcharacter->hair_back->image = f_hair_back[style];
    tmpcharacter->hair_front_F->image = f_hair_front[style];
    // The figure may have worn a beard from an earlier dressing as a man.
    tmpcharacter->facehair->object->Hide();
    Perhaps(tmpcharacter->glasses, 0.3f, glasses);
}

void Face_resources::CloneCharacter(Person sourceCharacter, Person targetCharacter, bool reposiz) {
    if (reposiz) {
        targetCharacter->pos->at = sourceCharacter->pos->at;
        targetCharacter->pos->scale = sourceCharacter->pos->scale;
    }
    const auto sources = sourceCharacter->Layers();
    const auto targets = targetCharacter->Layers();
    // Pairs layers by position, which works because Layers() lists them in the same order for
    // every figure.
    for (size_t i = 0; i < sources.size(); ++i) {
        targets[i]->image = sources[i]->image;
        targets[i]->color = sources[i]->color;
        targets[i]->object->SetActive(sources[i]->object->IsActive());
    }
    // Hands over the blink picture, which is no layer of its own. It also opens the target's eyes
    // if the source was copied in the middle of a blink.
    targetCharacter->SetEyes(sourceCharacter->eyes_open, sourceCharacter->eyes_blink);
    // Reaches the hands, which Layers() leaves out; a target without hands is fine.
    targetCharacter->SetSkinColor(sourceCharacter->body->color);
}
