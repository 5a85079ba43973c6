/*
 * Checks the drop-down selectors of the account forms: which code a label stands for, where a list
 * opens, how it is searched, scrolled and closed, and how its entries are fetched and stored. Some
 * tests use the real sign-up form, others a small scene with nothing but selectors, opened after
 * the log-in screen has started. Lists come from scripted replies or the server's usual ones, pass
 * through the profile's loading routine into files, and are read from there as text. Replies meant
 * for the first load must therefore be scripted before the scene is opened.
 */
#include "server/account/selector/selector.h"

#include "engine/canvas/label.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "server/account/fields/form_fields.h"
#include "server/account/selector/selector_field.h"
#include "server/account/selector/selector_item_drag_click.h"
#include "server/form_lists.h"
#include "shell/kit/kit.h"
#include "shell/localization/text_handler.h"
#include "tests/server/account/forms_fixture.h"

namespace {

// All selectors share one blocker. The city selector is given the country selector, whose choice
// decides its list; as an argument that one is also built first and so comes before it in the
// column. The last selector gets nothing but the path of its list.
void BuildSelectorsScene(Ref<Object> scene) {
    const AppScreen screen = AddScreen(scene);
    const FormFields fields{AddSelectorBlocker(screen.overlay)};
    auto column = AddColumn(screen.content, "Column");
    fields.AddEducation(column);
    fields.AddCity(column, fields.AddCountry(column));
    AddSelector(column, "OnlineSelector", "", fields.blocker)->itemListAPI = FormLists::EDUCATIONS.api;
}

class SelectorTest : public FormsFixture {
protected:
    void OpenSelectors() {
        OpenLogIn();
        Scenes::Add("selectors", BuildSelectorsScene);
        OpenScene("selectors");
        Wait(0.2f);
    }

    // Forgetting earlier requests first makes a later Count cover this load alone. Run is written
    // with its leading colons because inside a test class the plain name finds the member of
    // testing::Test.
    void LoadLists() {
        server.ForgetReceived();
        const ::Run run = Profile::instance->StartRoutine(Profile::instance->LoadInformation());
        WaitUntil([&] { return !run.IsRunning(); }, "the lists");
    }

    // A file that isn't there reads as "missing", so that its absence can be compared like any
    // content.
    std::string ListFile(const std::string& name) { return Files::ReadUtf16(Path(name)).value_or("missing"); }
};

}  // namespace

TEST_F(SelectorTest, ALabelStandsForItsOwnCodeInEveryLanguage) {
    SetSystemLanguage("zh_TW");
    OpenSelectors();
    Choose("Education", "本科");
    Choose("Country", "匈牙利");
    EXPECT_EQ(SelectorOf("Education")->codeId, "7");
    EXPECT_EQ(SelectorOf("Country")->codeId, "HU");
    // This selector knows only the path of the educations, and still finds the Chinese label at
    // place 0.
    EXPECT_EQ(SelectorOf("Online")->GetItemId("学前"), 0);
}

TEST_F(SelectorTest, TheYearsOpenAtTheChosenOneOrFortyYearsAgo) {
    OpenSignUp();
    Push("YearSelector/Field");
    // The day lies in 2026, and 2026 - 40 = 1986. Once 2005 is chosen the list opens around that
    // year, so 2003 is in sight and 1986 is not.
    ExpectText("1986");
    EXPECT_FALSE(ShowsText("2020"));
    Push("CloseListButton");
    Choose("Year", "2005");
    Push("YearSelector/Field");
    ExpectText("2003");
    EXPECT_FALSE(ShowsText("1986"));
}

TEST_F(SelectorTest, ThousandsOfCitiesAreThereAtOnceAndCanBeSearched) {
    Json cities = Json::Array();
    for (int i = 0; i < 9000; ++i) cities.Add(Json::Object({{"label", "Saint Town " + std::to_string(i)}}));
    server.Script(FormLists::CITY_API, {.body = cities.ToText()});
    OpenSelectors();
    Choose("Country", "France");
    ExpectText("Loading.");
    Wait(1);

    Choose("City", "Saint Town 8999");
    EXPECT_EQ(SelectorOf("City")->Value(), "Saint Town 8999");
    // Rows are reused while scrolling: 9000 entries must do with fewer than 15 row objects.
    EXPECT_LT(SelectorOf("City")->object->All<SelectorItemDragClick>().size(), 15u);
    Push("CitySelector/Field");
    ExpectShown("Item8999");
    Fill("SearchField", "saint town 4321");
    ExpectHidden("Item8999");
    // A row is named after its entry's place in the whole list, also when a search has left out
    // the entries before it.
    Push("Item4321");
    EXPECT_EQ(SelectorOf("City")->textField->text, "Saint Town 4321");

    server.ForgetReceived();
    Choose("Country", "United States");
    // A city belongs to its country, so another country empties the choice. The cities of this one
    // must come without a request, as the count below shows.
    EXPECT_EQ(SelectorOf("City")->Value(), "");
    Choose("City", "Wichita");
    EXPECT_EQ(server.Count(FormLists::CITY_API), 0);
}

TEST_F(SelectorTest, ASearchForACityOutlastsTheWaitForTheList) {
    OpenSelectors();
    server.Script(FormLists::CITY_API, {.held = true});
    Choose("Country", "Hungary");
    Push("CitySelector/Field");
    Fill("SearchField", "pé");
    // While the list is still on its way, an empty result says nothing about the search and must
    // not be reported. Once the list arrives, the text already typed has to filter it: "pé" keeps
    // Pécs and drops Budapest.
    ExpectHidden("NothingFound");
    server.Mend();
    UntilText("Pécs");
    EXPECT_FALSE(ShowsText("Budapest"));
    Fill("SearchField", "x");
    ExpectShown("NothingFound");
}

TEST_F(SelectorTest, PlacesAreFoundByTheirOwnNamesToo) {
    struct Search {
        Language language;
        const char* list;
        const char* typed;
        const char* found;
    };
    // Case, accents, the form of an apostrophe, "and" for "&" and a trailing wide space must make
    // no difference, and a name in another language or script must do as well. Several hits are
    // joined by semicolons in the order of the rows, so that order is tested too.
    const Search searches[] = {
        {Language::EN, "Country", "cote d'i", "Côte d’Ivoire"},
        {Language::EN, "Country", "Deutschland", "Germany"},
        {Language::EN, "Country", "Bosnia and", "Bosnia & Herzegovina"},
        {Language::EN, "Country", "Kosova", "Kosovo"},
        {Language::DE, "Country", "osterr", "Austria"},
        {Language::DE, "Country", "GROSSBRIT", "United Kingdom"},
        {Language::ES, "Country", "sud", "South Sudan;Sudan;South Africa"},
        {Language::HU, "Country", "magyarorszag", "Hungary"},
        {Language::JP, "Country", "アメリカ　", "United States"},
        {Language::JP, "Country", "にほん", "Japan"},
        {Language::KR, "Country", "한국", "South Korea"},
        {Language::TH, "Country", "ประเทศไทย", "Thailand"},
        {Language::TR, "Country", "turkiye", "Türkiye"},
        {Language::TR, "Country", "İSPANYA", "Spain"},
        {Language::ZH_TW, "Country", "德國", "德国"},
        {Language::CN, "Country", "germany", "德国"},
        {Language::EN, "City", "münch", "Munich"},
        {Language::EN, "City", "malaga", "Málaga"},
        {Language::EN, "City", "LODZ", "Łódź"},
        {Language::EN, "City", "東京", "Tokyo"},
        {Language::EN, "City", "prishtina", "Pristina"},
    };
    server.Script(
        FormLists::CITY_API,
        {.body = R"([{"label":"Munich"},{"label":"Málaga"},{"label":"Łódź"},{"label":"Tokyo"},{"label":"Pristina"}])"});
    OpenSelectors();
    // Without a country there would be no cities to search. The choice is made once, before the
    // languages change, and serves all the city searches.
    Choose("Country", "Germany");
    Wait(1);
    for (const Search& search : searches) {
        TextHandler::instance->SetLanguage(search.language);
        Push(search.list + std::string("Selector/Field"));
        Fill("SearchField", search.typed);
        std::vector<std::string> found;
        for (const auto& row : SelectorOf(search.list)->object->All<SelectorItemDragClick>()) {
            // Rows that a search doesn't need stay among the objects, hidden, and must not count
            // as found.
            if (row->object->IsShown()) found.push_back(row->label->text);
        }
        EXPECT_EQ(Strings::Join(found, ";"), search.found) << search.typed;
        Push("CloseListButton");
    }
}

TEST_F(SelectorTest, ADragScrollsWithoutChoosingAndTheVeilCloses) {
    OpenSelectors();
    Push("CountrySelector/Field");
    const Vec2 row = PlaceOf(Shown("Item6"));
    Swipe(row, row - Vec2(0, 500));
    EXPECT_GT(SelectorOf("Country")->dropdown->content->at.y, 400);
    // This point lies beside the list, on the veil that covers the rest of the screen.
    TapAt({40, 40});
    ExpectHidden("SelectorBlocker");
    EXPECT_EQ(SelectorOf("Country")->codeId, "");
}

TEST_F(SelectorTest, ATapThatOnlyStopsTheGlidingListChoosesNothing) {
    OpenSignUp();
    Push("YearSelector/Field");
    const Vec2 row = PlaceOf(SelectorOf("Year")->dropdown->object);
    Swipe(row, row - Vec2(0, 200), 0.2f);
    Wait(0.5f);
    // Half a second after the quick swipe the list still glides, so this tap only stops it. The
    // same tap on the standing list then chooses the entry under it.
    TapAt(row);
    EXPECT_TRUE(SelectorOf("Year")->IsOpen());
    Wait(0.4f);
    TapAt(row);
    EXPECT_NE(SelectorOf("Year")->Value(), "");

    // It glides so slowly by then that it seems to stand.
    Push("YearSelector/Field");
    Swipe(row, row - Vec2(0, 200), 0.2f);
    Wait(3);
    TapAt(row);
    EXPECT_FALSE(SelectorOf("Year")->IsOpen());
}

TEST_F(SelectorTest, AFieldRestsDuringADragAndAnOpenListComesBackAfterANewLayout) {
    OpenSelectors();
    const Ref<Selector> selector = SelectorOf("Country");
    const Vec2 field = PlaceOf(Shown("CountrySelector/Field"));
    // The handlers are called directly to put the field into the state of a drag and out of it
    // again; in between, a tap must not open the list.
    selector->OnDrag();
    TapAt(field);
    EXPECT_FALSE(selector->IsOpen());
    selector->OnClick();
    TapAt(field);
    EXPECT_TRUE(selector->IsOpen());

    selector->StartRoutine(selector->RefreshLayout());
    // The new layout closes the list at once and opens it again only in the frames that follow, so
    // both states are checked.
    EXPECT_FALSE(selector->IsOpen());
    RunFrames();
    EXPECT_TRUE(selector->IsOpen());
}

TEST_F(SelectorTest, ListsAreFetchedOnceForEachVersion) {
    OpenLogIn();
    LoadLists();
    // Opening the log-in has already fetched the lists of this version.
    EXPECT_EQ(server.Count(), 0);

    server.Script(
        FormLists::EDUCATIONS.api,
        {.body = R"([{"label":"A","code":0},{"label":"B;\"b\"","code":1},{"code":2},{"label":"D","code":3}])"});
    Settings::Set("form_lists_version", "next");
    LoadLists();
    EXPECT_EQ(server.Count(), 6);
    // A semicolon separates the entries of a file, so the one inside a label becomes a comma, and
    // the quotes are dropped. The entry without a label leaves neither label nor code. The first
    // entry, "A", appears only by its code 0.
    EXPECT_EQ(ListFile("Education.dat"), "B,b;D");
    EXPECT_EQ(ListFile("EducationCode.dat"), "0;1;3");

    // Of a new list only the English labels arrive.
    EXPECT_NE(ListFile("CN_Country.dat"), "missing");
    server.Script("", {.body = "[]"});
    server.Script(FormLists::COUNTRIES.api, {.body = R"([{"label":"Kosovo","code":"XK"}])", .times = 1});
    Settings::Set("form_lists_version", "the one after");
    LoadLists();
    EXPECT_EQ(ListFile("CountryCode.dat"), "XK");
    // The Chinese labels belong to the list before. If they stayed, they would stand beside codes
    // that aren't theirs.
    EXPECT_EQ(ListFile("CN_Country.dat"), "missing");
}

TEST_F(SelectorTest, BrokenRepliesLeaveThePackagedLabelsWhoseChoiceSendsNoWrongCode) {
    server.Script(FormLists::COUNTRIES.api, {.body = "<html>"});
    server.Script(FormLists::EDUCATIONS.api, {.cutOff = true});
    server.Script(FormLists::OCCUPATIONS.api, {.body = R"([1, null, {"label": {}}])", .times = 1});
    OpenSelectors();
    EXPECT_EQ(ListFile("CN_Country.dat"), "missing");
    EXPECT_THAT(ListFile("Education.dat"), testing::StartsWith("Pre-school;"));
    Choose("Country", "Albania");
    ExpectText("Albania");
    // The label can be chosen and is shown, but without a matching list of codes the value stays
    // empty. The failed load doesn't count as done: the next one asks again under the same
    // version, and the choice then yields AL.
    EXPECT_EQ(SelectorOf("Country")->Value(), "");

    server.Mend();
    LoadLists();
    Choose("Country", "Albania");
    EXPECT_EQ(SelectorOf("Country")->Value(), "AL");
}

TEST_F(SelectorTest, TheThumbCanBeDraggedAndASearchTypedAtOnceWhichTellsWhenItFindsNothing) {
    OpenSignUp();
    Push("YearSelector/Field");
    const Ref<ScrollView> years = SelectorOf("Year")->dropdown;
    years->SetScrollPosition({0, 1});
    RunFrames();
    const Vec2 grip = PlaceOf(Shown("Grip"));
    // The grip can travel the height of the list less its own. Position 1 is the top, so dragging
    // it down by 0.4 of that way must end at 1 - 0.4 = 0.6.
    const float way = years->object->MeasuredSize().y - Shown("Grip")->MeasuredSize().y;
    Swipe(grip, grip + Vec2(0, 0.4f * way));
    Wait(1);
    EXPECT_NEAR(years->ScrollPosition().y, 0.6f, 0.01f);
    Push("CloseListButton");

    // The search field keeps the keyboard, too, when the list was opened with two taps.
    secondTapAfter = 0.1f;
    Push("CountrySelector/Field");
    Play("type hung \n expect text Hungary \n expect hidden NothingFound");
    // "hung?" matches nothing; deleting the last character brings the earlier result back.
    Play("type ? \n expect shown NothingFound \n key Backspace \n expect hidden NothingFound");
}
