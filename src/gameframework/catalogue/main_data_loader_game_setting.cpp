#include "gameframework/catalogue/main_data_loader_game_setting.h"

#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"

namespace {

/// One column of a table, each cell converted. A row that lacks the cell throws, and so does what is no number.
template <class Convert>
auto Column(const BasicDataLoader::Table& table, int column, Convert convert) {
    std::vector<decltype(convert(""))> values;
    for (const BasicDataLoader::Row& row : table) values.push_back(convert(row.at(column)));
    return values;
}

int AsInt(const std::string& cell) { return Numbers::ParseInt(cell).value(); }
float AsFloat(const std::string& cell) { return Numbers::ParseFloat(cell).value(); }
std::string AsText(const std::string& cell) { return cell; }

int ComponentMask(const BasicDataLoader::Row& row) {
    constexpr int FIRST_COLUMN = 2;
    int mask = 0;
    for (int bit = 0; bit < Constants::BEHAVIOUR_SCORE_COUNT; ++bit) {
        if (Numbers::ParseBool(row.at(FIRST_COLUMN + bit)).value_or(false)) mask |= 1 << bit;
    }
    return mask;
}

}  // namespace

void MainDataLoader_GameSetting::WhenShown() {
    if (!textList.empty()) return;
    InitData(1);

    const Table& settings = textList.at(0);
    MainGame::gameID = Column(settings, 0, AsInt);
    MainGame::scorePower = Column(settings, 1, AsFloat);
    MainGame::gameCode = Column(settings, 2, AsText);
    MainGame::gameScreen = Column(settings, 3, AsText);
    MainGame::gameDescription = Column(settings, 4, AsText);
    MainGame::isEEGGame = Column(settings, 5, AsInt);
    MainGame::graphType = Column(settings, 6, AsInt);

    MainGame::gameType.clear();
    for (const Row& row : textList.at(1)) MainGame::gameType.push_back(ComponentMask(row));
}
