/*
 * Writes a twisted word on the board in three rows that share the same x positions: the twisted
 * letters, the aids over them and the whole word, which stays hidden at first. `GenerateLetters`
 * fills the rows and starts an aid for each letter that is to have one. `ShowCorrectWords` sets
 * `answered`, which ends those aids, then fades from the first row to the last, wipes it and
 * empties both. It has to finish before the next word is generated, since generating only adds
 * letters and never clears old ones.
 */
#include "games/attention/verbolin/classroom/chalk_word.h"

#include <fmt/core.h>

#include "engine/animation/tween.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 LETTER_SIZE{130, 170};
// Taken out of the two seconds for which the whole word is shown, so wiping doesn't lengthen them.
constexpr float WIPING_SECONDS = 0.3f;

void DrawLetter(Ref<Object> object, const TwistedWord::Letter& letter, Color color) {
    constexpr std::u32string_view ACCENTED = U"ÑÁÉÍÓ";
    // The place in ACCENTED is also the place of the plain letter in "NAEIO": É is found at 2,
    // which gives E and the acute accent. The two strings must keep the same order.
    const size_t accented = ACCENTED.find(letter.character);
    const char base = accented == ACCENTED.npos ? static_cast<char>(letter.character) : "NAEIO"[accented];

    object->Get<Picture>()->image = fmt::format("./art/letters/{:c}{}.svg", std::tolower(base), letter.form);
    object->scale = Vec3(letter.scale, 1);
    Ref<Object> accent = object->Find("Accent");
    accent->Get<Picture>()->image = base == 'N' ? "./art/letters/tilde.svg" : "./art/letters/acute.svg";
    accent->SetActive(accented != ACCENTED.npos);
    for (const Ref<Picture>& picture : object->All<Picture>()) picture->color = color;
}

}  // namespace

// The rows' opacities are set anew because the last reveal left them swapped. A word of 10 letters
// is 1300 wide, so a placement of 1040 scales it to 0.8, while a shorter word is never enlarged.
void ChalkWord::GenerateLetters(const TwistedWord& word, const std::array<Help, TwistedWord::TWISTS>& helps) {
    answered = false;
    const float width = LETTER_SIZE.x * static_cast<float>(word.letters.size());
    object->SetScale(std::min(object->size.x / width, 1.0f));
    questionLettersCanvas->alpha = 1;
    hintLettersParent->alpha = 0;
    Get<OpacityGroup>()->alpha = 0;
    Tween::Fade(object, 1, 0.15f);

    // Centres the word: three letters are 390 wide and stand at -130, 0 and 130.
    float x = (LETTER_SIZE.x - width) / 2;
    for (const TwistedWord::Letter& letter : word.letters) {
        const auto write = [&](Ref<OpacityGroup> row, const TwistedWord::Letter& look, bool tinted) {
            Ref<Object> copy = Copy(letterTemplate, row->object);
            copy->at.x = x;
            DrawLetter(copy, look, tinted ? Palette::WrongLight : Palette::White);
            return copy;
        };
        // `helps` is indexed by twist and has entries for twists alone, so a whole letter must not
        // look itself up there.
        const Help help = letter.twist == TwistedWord::WHOLE ? Help() : helps[letter.twist];
        const Ref<Object> twisted = write(questionLettersCanvas, letter, help.tinted);
        write(hintLettersParent, {letter.character}, false);
        if (help.animated)
            StartRoutine(Assist(twisted, write(assistancePanel, {letter.character}, help.tinted), letter.twist));
        x += LETTER_SIZE.x;
    }
}

// The whole letter turns over in the twisted one's place, and then fades where pieces are missing. Its steps grow from
// frame to frame.
Routine ChalkWord::Assist(Ref<Object> letter, Ref<Object> whole, TwistedWord::Twist twist) {
    // A broken letter stays visible while the whole one fades over it. The other twists hide it,
    // or it would show behind the turning one.
    const bool turns = twist != TwistedWord::BROKEN;
    const float seconds = twist == TwistedWord::FLIPPED ? 2 : 1;
    const Ref<OpacityGroup> aid = whole->Get<OpacityGroup>();

    letter->Get<OpacityGroup>()->alpha = turns ? 0 : 1;
    for (float elapsed = 0; !answered && elapsed <= seconds; elapsed += Clock::FrameTime()) {
        // With frames as long as Clock::STEP this equals the elapsed seconds, 0.5 after half a
        // second. Longer frames take proportionally larger steps.
        const float step = elapsed * Clock::FrameTime() / Clock::STEP;
        whole->scale = MoveTowards(whole->scale, letter->scale, step);
        if (!turns) aid->alpha = Lerp(aid->alpha, 0, step);
        co_await NextFrame();
    }
    // Needed after an early end too: an answer can come while the letter is hidden, and
    // `RestoreLetter` changes its scale but not its opacity.
    letter->Get<OpacityGroup>()->alpha = 1;

    // A letter with both twists has only been turned so far. Now the whole one fades from it, in
    // about 0.67 seconds from full opacity, and uncovers the missing pieces.
    while (twist == TwistedWord::BOTH && !answered && aid->alpha > 0) {
        aid->alpha = MoveTowards(aid->alpha, 0, 1.5f * Clock::FrameTime());
        co_await NextFrame();
    }
    whole->Destroy();
}

// The first second is for the letters to turn back. One mirrored in a single axis has its scale 2
// away from whole, which takes 0.67 seconds at 3 a second. It also lets the aids see `answered`
// and stop before the letters they hold are destroyed.
Routine ChalkWord::ShowCorrectWords() {
    answered = true;
    for (const Ref<Object>& letter : questionLettersCanvas->object->Children()) StartRoutine(RestoreLetter(letter));
    co_await Seconds(1);

    Tween::Fade(questionLettersCanvas->object, 0, 0.5f, {.ease = Ease::Linear});
    Tween::Fade(hintLettersParent->object, 1, 0.5f, {.ease = Ease::Linear});
    co_await Seconds(2 - WIPING_SECONDS);
    Run wiping = StartRoutine(WipeOff());
    co_await wiping;

    questionLettersCanvas->object->DestroyChildren();
    hintLettersParent->object->DestroyChildren();
}

Routine ChalkWord::RestoreLetter(Ref<Object> letter) {
    // The exact comparison ends only because MoveTowards lands on its target instead of stepping
    // over it.
    while (letter->scale != Vec3(1)) {
        letter->scale = MoveTowards(letter->scale, Vec3(1), 3 * Clock::FrameTime());
        co_await NextFrame();
    }
}

Routine ChalkWord::WipeOff() {
    const std::vector<Ref<Object>> letters = hintLettersParent->object->Children();
    // The last child is the rightmost letter, so there must be at least one. For three letters the
    // sponge goes from -260 to 260, one letter's width beyond the outer centres.
    const float end = letters.back()->at.x + LETTER_SIZE.x;
    sponge->Show();
    for (float time = 0; time < WIPING_SECONDS; time += Clock::FrameTime()) {
        sponge->at.x = Lerp(-end, end, time / WIPING_SECONDS);
        for (const Ref<Object>& letter : letters) letter->SetActive(letter->at.x > sponge->at.x);
        co_await NextFrame();
    }
    sponge->Hide();
}

Ref<Object> AddChalkLetter(Ref<Object> parent, const TwistedWord::Letter& letter, Vec2 at) {
    auto object = AddShape(parent, "Letter", Palette::White, 0, {.at = at, .size = LETTER_SIZE})->object;
    object->Add<OpacityGroup>();
    // Must exist before `DrawLetter`, which looks it up by this name.
    AddShape(object, "Accent", Palette::White, 0, {.at = {0, 106}, .size = {80, 44}});
    DrawLetter(object, letter, Palette::White);
    return object;
}

Ref<ChalkWord> AddChalkWord(Ref<Object> parent, const Placement& placement) {
    auto object = parent->AddChild("Word", placement);
    object->Add<OpacityGroup>();
    auto word = object->Add<ChalkWord>();
    word->questionLettersCanvas = object->AddChild("Question")->Add<OpacityGroup>();
    word->assistancePanel = object->AddChild("Aids")->Add<OpacityGroup>();
    word->hintLettersParent = object->AddChild("Hint")->Add<OpacityGroup>();
    word->letterTemplate = AddChalkLetter(object, {});
    word->letterTemplate->SetAside();
    word->sponge = AddPicture(object, "Sponge", "./art/sponge.svg", {.size = {160, 216}, .active = false})->object;
    return word;
}
