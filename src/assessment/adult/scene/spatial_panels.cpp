/*
 * Builds two spatial tasks. The rotation panel shows a model board, an arrow and two answer
 * boards, all with the same grid of tiles, which the Q3_Visuospatial component receives to fill.
 * The mirrored digits panel is a field of round tiles joined into a multiple choice, whose submit
 * button calls the panel's comparison. In both, the order in which tiles are created is the order
 * of their indices.
 */
#include "assessment/adult/choice_look.h"
#include "assessment/adult/questions/multiple_choice.h"
#include "assessment/adult/questions/q3_visuospatial.h"
#include "assessment/adult/questions/q4_visuospatial2.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"

namespace {

constexpr Vec2 BOARD_SIZE{336, 336};
// Four tiles of 74 make 296, which leaves a rim of 20 on each side of a board 336 wide.
constexpr float BOARD_TILE = 74;
constexpr float BOARD_Y = 12;
constexpr ComponentLook SPATIAL = LookOf(TarvelComponent::SpatialSkills);
constexpr ButtonColors BOARD_FRAME{SPATIAL.edge, Palette::Line, Palette::White};

// The pitch equals the tile's size, so the tiles touch without gaps. They are added in reading
// order, which makes a child's index its cell.
Ref<Object> AddGreyTiles(Ref<Object> frame) {
    auto board = frame->AddChild("Tiles");
    for (int i = 0; i < RotationRound::TILES; ++i)
        AddShape(board, "Tile", {}, 0, {.at = GridPlace(i, 4, 4, Vec2(BOARD_TILE)), .size = Vec2(BOARD_TILE)});
    return board;
}

Ref<Object> AddAnswerBoard(Ref<Object> task, Ref<Q3_Visuospatial> panel, std::string name, float x) {
    auto frame =
        AddTile(task, std::move(name), Measure::INNER_RADIUS, {.at = {x, BOARD_Y}, .size = BOARD_SIZE}, BOARD_FRAME);
    // The number sent is the length of the list before this board joins it: 0 for the first board,
    // 1 for the second. The look must therefore be added after this line, and the left board built
    // before the right one.
    frame->clicked += {panel, &Q3_Visuospatial::ClickAns, static_cast<int>(panel->choices.size())};
    panel->choices.push_back(AddChoiceLook(frame));
    // The face for a selected board is set to its ordinary colour, so selecting does not recolour
    // the frame around the tiles.
    panel->choices.back()->selectedFace = BOARD_FRAME.face;
    return AddGreyTiles(FaceOf(frame));
}

}  // namespace

Ref<Q3_Visuospatial> AddRotationPanel(Ref<Object> parent) {
    auto panel = AddQuestionSheet(parent, "Rotation")->Add<Q3_Visuospatial>();
    const SheetView view = AddSheetView(panel->object, "View", "");
    view.AddNote("Ins_Image_Rotate_Note");
    view.ZoomOnWideScreens(1.3f);
    // The instruction is made with an empty key and kept, so that the panel can write it.
    panel->instruction = view.instruction;

    // The plate is larger than the model by 16 at the top and sides and by 72 at the bottom, where
    // the caption of height 56 fits with 8 to spare above and below.
    AddShape(view.task, "Plate", GroundOf(TarvelComponent::SpatialSkills).face, Measure::INNER_RADIUS,
             {.at = {-432, BOARD_Y - 28}, .size = {368, 424}});
    auto model = AddShape(view.task, "Model", BOARD_FRAME.face, Measure::INNER_RADIUS,
                          {.at = {-432, BOARD_Y}, .size = BOARD_SIZE});
    AddText(model->object, "Name", "Ins_Image_Rotate_Model", TypeStyle::Caption, {.at = {0, -204}, .size = {336, 56}});
    panel->boardQns = AddGreyTiles(model->object);
    // The arrow is centred between the plate's right edge at -248 and the left board's edge at 76
    // - 168 = -92.
    panel->arrow =
        AddPicture(view.task, "Arrow", AdultArt("quarter_turn"), {.at = {-170, BOARD_Y}, .size = {128, 128}});
    panel->boardAnsL = AddAnswerBoard(view.task, panel, "BoardLeft", 76);
    panel->boardAnsR = AddAnswerBoard(view.task, panel, "BoardRight", 448);
    return panel;
}

Ref<Q4_Visuospatial2> AddMirroredDigitsPanel(Ref<Object> parent) {
    auto panel = AddQuestionSheet(parent, "MirroredDigits")->Add<Q4_Visuospatial2>();
    const SheetView view = AddSheetView(panel->object, "View", "Ins_Image_Flip");
    std::vector<Ref<Button>> tiles;
    for (int i = 0; i < MirrorRound::TILES; ++i) {
        tiles.push_back(AddTile(view.task, "Tile" + std::to_string(i), Picture::ROUND,
                                {.at = GridPlace(i, 5, 2, {244, 256}), .size = {208, 208}}));
        // The bar is a child of the digit, so flipping or turning the digit's object takes the bar
        // along.
        auto digit =
            AddValue(FaceOf(tiles.back()), "Digit", "", TypeStyle::Body.Sized(184).OneLine(), {.size = {200, 288}});
        // Without it a mirrored 3 would be a turned 3.
        AddShape(digit->object, "Bar", Palette::Base, Picture::ROUND, {.at = {0, -96}, .size = {104, 14}});
        panel->Ans.push_back(digit);
    }
    // This has to follow the loop, since it takes the finished list of tiles and creates the
    // submit button that is wired next. Tile, digit and choice then share one index.
    panel->tiles = view.AddMultipleChoice(tiles);
    panel->tiles->submitButton->clicked += {panel, &Q4_Visuospatial2::CompareAns};
    return panel;
}
