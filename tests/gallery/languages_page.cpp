/*
 * Sets one paragraph in each of ten languages on cards in a grid, to show how the text drawing
 * copes with different scripts, accents and line breaks.
 */
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

namespace {

constexpr int LANGUAGE_COLUMNS = 2;
constexpr int LANGUAGE_ROWS = 5;

// Read row by row, so even positions land in the left column and odd ones in the right. The size
// is fixed by the grid: a missing entry would be a null pointer.
constexpr const char* PARAGRAPHS[LANGUAGE_COLUMNS * LANGUAGE_ROWS] = {
    "<b>English</b> A few minutes of play each day keep your memory and attention in good shape.",
    "<b>简体中文</b> 每天只需玩几分钟，就能让记忆力和注意力保持良好状态。选择一个“游戏”，马上开始吧！",
    "<b>Deutsch</b> Schon wenige Minuten täglich stärken dein Gedächtnis und deine Konzentrationsfähigkeit.",
    "<b>繁體中文</b> 每天只要玩幾分鐘，就能讓記憶力和注意力保持良好狀態。選擇一個「遊戲」，馬上開始吧！",
    "<b>Español</b> ¿Unos minutos al día? Bastan para mantener en forma tu memoria y tu atención.",
    "<b>日本語</b> 毎日ちょっと遊ぶだけで、記憶力と注意力を保てます。「ゲーム」を選んで、さっそく始めましょう。",
    "<b>Magyar</b> Napi néhány perc játék erősíti a memóriádat, és nagyszerűen fejleszti a figyelmedet.",
    "<b>한국어</b> 하루에 몇 분만 게임을 해도 기억력과 주의력을 좋은 상태로 유지할 수 있습니다.",
    "<b>Türkçe</b> Günde birkaç dakikalık oyun, hafızanı ve dikkatini güçlü tutar. İstediğin oyunla başla!",
    "<b>ไทย</b> เล่นเกมเพียงวันละไม่กี่นาทีก็ช่วยให้ความจำและสมาธิของคุณดีอยู่เสมอ เลือกเกมที่ชอบแล้วเริ่มได้เลย",
};

}  // namespace

void AddLanguagesPage(Ref<Object> page) {
    for (int i = 0; i < LANGUAGE_COLUMNS * LANGUAGE_ROWS; ++i) {
        Vec2 grid(LANGUAGE_COLUMNS, LANGUAGE_ROWS);
        // Row 0 of the table is the top one, while y counts from the bottom: index 3 gives the
        // cell (1, 3), which spans (0.5, 0.6) to (1, 0.8).
        Vec2 cell(i % LANGUAGE_COLUMNS, LANGUAGE_ROWS - 1 - i / LANGUAGE_COLUMNS);
        // The negative size makes each card 16 smaller than its cell, which leaves the gaps.
        auto card = AddShape(page, "Card", Palette::Mist, Measure::INNER_RADIUS,
                             {.size = {-16, -16}, .anchors = {cell / grid, (cell + 1.0f) / grid}});
        AddLabel(card->object, "Paragraph", PARAGRAPHS[i], TypeStyle::Body.Left(), Filling({24, 16, 24, 16}));
    }
}
