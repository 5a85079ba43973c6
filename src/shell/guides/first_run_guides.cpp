/*
 * Builds both first-run guides from tables of pages and wires them to the component that decides
 * when they appear. `AddGuide` makes the hidden overlay, a strip of pages in a clipped window, and
 * a deck of dots and buttons. The scroller holds the current page, which the buttons and the end
 * of a drag both change. Closing the app guide, by whichever button, leads on to the check for the
 * headband guide.
 */
#include "shell/guides/first_run_guides.h"

#include <span>

#include "engine/canvas/clip.h"
#include "engine/controls/scroll_view.h"
#include "shell/guides/check_first_time.h"
#include "shell/guides/first_run_greeting.h"
#include "shell/guides/guide_pictures.h"
#include "shell/guides/paged_guide.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "shell/widgets/paging/tutorial_scroller.h"

namespace {

constexpr float PAGE_WIDTH = 760;
constexpr float PAGE_PITCH = PAGE_WIDTH + Measure::MARGIN;

// One page as data: the same key serves its heading and its text, and a function draws its
// picture.
struct GuidePage {
    /// Of the heading; with "Text" behind it, of the text.
    const char* key;
    // Called once, while the page is built, with the still empty picture frame.
    void (*draw)(Ref<Object> frame);
};

// Pages appear in the order of the table. "Guide_Games", for example, needs a text under
// "Guide_Games" and another under "Guide_GamesText".
constexpr GuidePage APP_PAGES[] = {
    {"Guide_Welcome", DrawFiveSkills}, {"Guide_Games", DrawGameCards}, {"Guide_Settings", DrawSettings}};
constexpr GuidePage HEADBAND_PAGES[] = {
    {"Guide_Headband", DrawAttentionCurve}, {"Guide_Wear", DrawWearer}, {"Guide_Connect", DrawWayToDevice}};

Ref<Object> AddPage(Ref<Object> strip, const GuidePage& content) {
    const std::string key = content.key;
    // The number of pages already on the strip gives the place: the first is at 0, the third at
    // twice the pitch. The strip must therefore hold nothing but pages.
    auto page = strip->AddChild("Page", {.at = {PAGE_PITCH * static_cast<float>(strip->ChildCount()), 0},
                                         .size = {PAGE_WIDTH, 0},
                                         .anchors = Anchors::LeftEdge});
    content.draw(
        AddShape(page, "Picture", Palette::Mist, Measure::INNER_RADIUS, {.size = {0, 300}, .anchors = Anchors::TopEdge})
            ->object);
    // The picture ends at 300, the heading runs from 328 to 416 and the text begins at 424, so
    // changing one height means moving what lies below it.
    AddText(page, "Heading", key, TypeStyle::Heading.Left().OneLine(),
            {.at = {0, -328}, .size = {0, 88}, .anchors = Anchors::TopEdge});
    AddText(page, "Text", key + "Text", TypeStyle::Body.Left().Top(), Filling({.top = 424}));
    return page;
}

Ref<ScrollView> AddStrip(Ref<Object> sheet, int pageCount) {
    auto window = sheet->AddChild("Pages", {.at = {0, -24}, .size = {PAGE_WIDTH, 48}, .anchors = Anchors::RightEdge});
    window->Add<Clip>();
    auto view = window->Add<ScrollView>();
    // The last page has no margin after it: three pages take three widths and two margins, so the
    // strip ends flush with the window.
    const float width = PAGE_WIDTH + PAGE_PITCH * static_cast<float>(pageCount - 1);
    view->content = window->AddChild("Strip", {.size = {width, 0}, .anchors = Anchors::LeftEdge});
    view->horizontal = true;
    view->vertical = false;
    view->movement = ScrollView::Movement::Clamped;
    // The view only follows the finger. Coasting or wheel steps would move the strip without the
    // scroller's page changing along with it.
    view->inertia = false;
    view->wheelStep = 0;
    return view;
}

// Needs `guide->scroller` to be set already, since the paging buttons are bound to it.
void AddGuideButtons(Ref<Object> deck, Ref<PagedGuide> guide) {
    auto skip = AddLink(deck, "SkipGuideButton", "Common_Skip", {.anchors = Anchors::Left}, Palette::TextLight);
    skip->clicked += {guide, &PagedGuide::Close};
    // Gives the way out that stands on every page an Esc button as well.
    skip->object->Add<UncoveredEscButton>();

    auto row = AddRow(deck, "Buttons", {.anchors = Anchors::Right});
    const Placement onDeck{.size = {0, 104}};
    auto previous = AddBead(row, "PreviousPageButton", "back", {.size = {104, 104}}, ButtonColors::Deck);
    auto next = AddButton(row, "NextPageButton", "Common_Next", onDeck, {.arrow = true});
    auto done = AddButton(row, "CloseGuideButton", "Common_Done", onDeck, {.icon = "check"});
    previous->clicked += {guide->scroller, &Tutorial_Scroller::PrePage};
    next->clicked += {guide->scroller, &Tutorial_Scroller::NextPage};
    done->clicked += {guide, &PagedGuide::Close};
    guide->scroller->pre_pageBtn = previous->object;
    guide->scroller->nxt_pageBtn = next->object;
    // `PagedGuide` shows this one only on the last page.
    guide->doneButton = done->object;
}

Ref<PagedGuide> AddGuide(Ref<Object> parent, std::string name, std::span<const GuidePage> pages) {
    // Stays hidden until `CheckFirstTime` shows it.
    auto object = parent->AddChild(std::move(name), {.anchors = Anchors::Fill, .active = false});
    AddWash(object, "Veil");
    Panel sheet = AddPanel(object, "Sheet", {.at = {0, 72}, .size = {1312, 864}}, {.deck = 168});
    auto stage = AddShape(sheet.page, "Stage", Palette::Glow, Picture::ROUND,
                          {.at = {-12, 0}, .size = {376, 376}, .anchors = Anchors::Left});
    AddMascot(stage->object, "Mascot", {.at = {0, 4}, .size = {416, 352}});

    auto view = AddStrip(sheet.page, static_cast<int>(pages.size()));
    auto guide = object->Add<PagedGuide>();
    auto scroller = guide->scroller = object->Add<Tutorial_Scroller>();
    scroller->panel = view->content;
    auto dots = AddRow(sheet.deck, "Dots", {.at = {-80, 0}});
    for (const GuidePage& page : pages) {
        // Page and dot are added in the same turn, so one index finds both.
        scroller->instructionObj.push_back(AddPage(view->content, page));
        scroller->button.push_back(AddShape(dots, "Dot", Palette::White, Picture::ROUND, {.size = {24, 24}}));
    }
    // Where the drag ends decides the page, and the scroller is then told to go there, even if
    // that is the page it was on.
    view->dragEnded += {guide, &PagedGuide::TurnPage};
    AddGuideButtons(sheet.deck, guide);
    // Has no colour, so the guide stays visible while taps are held off. `PagedGuide` shows and
    // hides it each time the guide comes.
    guide->blocker = AddWash(object, "Blocker", Color::Clear)->object;
    return guide;
}

}  // namespace

void AddFirstRunGuides(Ref<Object> scene, const AppScreen& screen, Ref<loadingBarInstances> loadingBars) {
    auto app = AddGuide(screen.overlay, "AppGuide", APP_PAGES);
    auto headband = AddGuide(screen.overlay, "HeadbandGuide", HEADBAND_PAGES);

    auto object = scene->AddChild("Guides");
    object->tag = "Guide";
    auto check = object->Add<CheckFirstTime>();
    check->vennora_Guide = app->object;
    check->pulvexBand_Guide = headband->object;
    object->Add<FirstRunGreeting>()->loadingBars = loadingBars;
    // This check reads the counters again. `FirstRunGreeting` makes the same call itself only if
    // the app guide did not appear, so the headband guide has its turn either way.
    app->closed += {check, &CheckFirstTime::checkForPulvexBand_Guide};
}
