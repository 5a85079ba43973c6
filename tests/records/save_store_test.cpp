#include <gtest/gtest.h>

#include <filesystem>

#include "engine/storage/files.h"
#include "records/save_n_load_data.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

namespace {

class SaveStoreTest : public testing::Test {
protected:
    TemporaryDataFolder data;
    const std::string path = data.Path("Token.dat");
    SaveNLoadData store;
};

TEST_F(SaveStoreTest, TheFirstCellOfAnIdStaysInTheStoreAndIsSharedWithItsOwner) {
    auto first = CData<int>::Make(5, 0);
    auto twin = CData<int>::Make(7, 0);
    store.AddIntList({first, CData<int>::Make(4, 1), twin});
    EXPECT_EQ(first->m_Data, 7);

    first->m_Data = 3;
    twin->m_Data = 9;
    store.PrintIntList();
    EXPECT_EQ(Logged("Items in IntList: 3 | 4"), 1);
}

TEST_F(SaveStoreTest, ASavedStoreComesBackExactlyAndOnlyItsOwnerCanReadIt) {
    auto number = CData<float>::Make;
    store.userid = 20'000'001;
    store.AddIntList({CData<int>::Make(-16'777'217, 0)});
    store.AddStringList({CData<std::string>::Make("\"ไทย\"\n", 0), CData<std::string>::Make("", 1)});
    store.AddFloat2DArrayList(2, 2,
                              {{number(1 / 3.0f, 3), number(1e30f, 0), number(0, 9)}, {number(0, 1), number(0, 2)}});
    store.AddBoolList({CData<bool>::Make(true, 0), CData<bool>::Make(false, 1)});
    ASSERT_TRUE(store.Save(path));

    auto contents = [](const auto& cells) {
        std::vector<std::pair<int, decltype(cells[0]->m_Data)>> pairs;
        for (const auto& cell : cells) pairs.emplace_back(cell->id, cell->m_Data);
        return pairs;
    };
    const SaveNLoadData loaded = SaveNLoadData::Load(path).value();
    EXPECT_EQ(loaded.userid, store.userid);
    EXPECT_EQ(contents(loaded.intList), contents(store.intList));
    EXPECT_EQ(contents(loaded.stringList), contents(store.stringList));
    EXPECT_EQ(contents(loaded.floatList),
              (std::vector<std::pair<int, float>>{{3, 1 / 3.0f}, {0, 1e30f}, {1, 0}, {2, 0}}));
    EXPECT_EQ(contents(loaded.boolList), contents(store.boolList));
    EXPECT_EQ(std::filesystem::status(path).permissions(), std::filesystem::perms(0600));
}

TEST_F(SaveStoreTest, FractionsAndFlagsAreLoggedInTheirPlainForms) {
    store.AddFloatList({CData<float>::Make(0.1f, 0), CData<float>::Make(2, 1)});
    store.AddBoolList({CData<bool>::Make(true, 0), CData<bool>::Make(false, 1)});
    store.PrintFloatList();
    store.PrintBoolList();
    EXPECT_EQ(Logged("Items in FloatList: 0.1 | 2"), 1);
    EXPECT_EQ(Logged("Items in BoolList: True | False"), 1);
}

TEST_F(SaveStoreTest, TheSecretCellStaysOutOfTheLog) {
    auto text = CData<std::string>::Make;
    store.AddStringList({text("Ann", 0), text("secret", 8), text("Oslo", 9)});
    store.PrintStringsList(8);
    EXPECT_EQ(Logged("Items in StringsList: Ann | Oslo"), 1);
}

TEST_F(SaveStoreTest, ABrokenFileIsKeptAsideAndAMissingOneIsNoError) {
    store.AddIntList({CData<int>::Make(5, 0)});
    store.Save(path);
    const std::string good = Files::Read(path).value();
    int count = 0;
    for (const std::string& broken :
         {good.substr(0, 40), std::string("{}"), std::string(good).replace(good.find('5'), 1, "x")}) {
        Files::Write(path, broken);
        EXPECT_FALSE(SaveNLoadData::Load(path));
        EXPECT_EQ(Files::Read(path + ".damaged" + std::to_string(++count)), broken);
    }
    EXPECT_FALSE(SaveNLoadData::Load(path));
    EXPECT_EQ(Logged("can't be used"), count);
}

}  // namespace
