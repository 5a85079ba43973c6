/*
 * Checks how lines are cut into cells and how the game list is put together from one catalogue for
 * each language. The fixture writes the catalogues as UTF-16 into a temporary data folder, runs
 * the extractor's routine for some frames and reads back the list. One more test sets the spare
 * loader's two ways of reading side by side.
 */
#include "engine/storage/files.h"
#include "engine/text/strings.h"
#include "shell/spare/tables/basic_data_loader.h"
#include "shell/tables/basic_dat_extractor.h"
#include "shell/tables/csv.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/temporary_data_folder.h"

TEST(CsvTest, QuotedCellsHoldCommas) {
    // An empty line still has one empty cell. Doubled quotes stay doubled and keep the comma
    // between them, text after a closing quote is lost, and a quote that is never closed doesn't
    // hold its comma.
    const std::pair<const char*, Csv::Row> CASES[] = {
        {"T1,\"a,b\",c", {"T1", "a,b", "c"}},
        {"", {""}},
        {",a,", {"", "a", ""}},
        {"\"\",x", {"", "x"}},
        {"\"a \"\"b,\"\" c\",d", {"a \"\"b,\"\" c", "d"}},
        {"\"a\"lost,b", {"a", "b"}},
        {"\"open,b", {"open", "b"}},
    };
    for (const auto& [line, cells] : CASES) EXPECT_EQ(Csv::Cells(line), cells) << line;
}

class TablesTest : public EngineFixture, protected TemporaryDataFolder {
protected:
    void WriteCatalogues(int games) {
        for (const FileData& file : extractor->fileData) {
            std::string text;
            // Each title carries the name of its file, so a column can be traced to its catalogue,
            // and a comma, so it must survive quoting.
            for (int id = 1; id <= games; ++id)
                text += file.fileName + ",\"game, " + std::to_string(id) + "\",1,0,0,0,0\n";
            Files::WriteUtf16(Path(file.fileName), text);
        }
    }

    std::vector<std::string> BuildGameList() {
        extractor->StartRoutine(extractor->LoadFile());
        RunFrames(12);
        // If the routine gives up, this returns the list of an earlier run, which the last test
        // relies on.
        return Strings::Lines(Files::ReadUtf16(Path("gameList.dat")).value_or(""));
    }

    Ref<BasicDatExtractor> extractor = scene->Add<BasicDatExtractor>();
};

TEST_F(TablesTest, TheTwoReadersDifferInEscapesAndInTheLastLine) {
    auto loader = scene->Add<BasicDataLoader>();
    loader->text = {"first", "second"};
    // The tilde keeps its comma within the cell. The last line has no line feed: the tables in
    // textList hold it, while dataList ends with "head".
    loader->c_txt = "head\na~,b,c";
    loader->Init(1);
    EXPECT_EQ(loader->textList, (std::vector<BasicDataLoader::Table>{{{"a,b", "c"}}, {{"head"}, {"a,b", "c"}}}));
    loader->Init(0);
    EXPECT_EQ(loader->dataList, BasicDataLoader::Table{{"head"}});
}

TEST_F(TablesTest, TheGameListHasTwoLinesForEachGameAndAColumnForEachLanguage) {
    WriteCatalogues(25);
    const std::vector<std::string> lines = BuildGameList();
    // One header and two lines for each of the 25 games.
    ASSERT_EQ(lines.size(), 51u);
    EXPECT_EQ(lines[0], "Message Key,EN,CN,JP,KR,ZH_TW,TH,DE,HU,SP,TR");
    EXPECT_TRUE(
        lines[1].starts_with(R"(T1,"GameData.dat","CN_GameData.dat","JP_GameData.dat","KR_GameData.dat","TW_)"));
    // The last line belongs to game 25, and cell 10 is the last language, as cell 0 is the key.
    EXPECT_EQ(Csv::Cells(lines[50]).at(10), "game, 25");
}

TEST_F(TablesTest, ABrokenCatalogueLeavesTheEarlierGameList) {
    WriteCatalogues(1);
    const std::vector<std::string> earlier = BuildGameList();
    // With two games a new list would have five lines, so an equal list proves that nothing was
    // written.
    WriteCatalogues(2);
    // The first has too few rows for two games. The second has enough rows, but with too few
    // cells.
    for (const char* broken : {"a,b\n", "a,b\nc\n"}) {
        Files::WriteUtf16(Path("TH_GameData.dat"), broken);
        EXPECT_EQ(BuildGameList(), earlier);
    }
    Files::Delete(Path("TH_GameData.dat"));
    EXPECT_EQ(BuildGameList(), earlier);
}
