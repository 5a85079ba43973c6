/*
 * Creates the nine exams and gives each its pictures. AddExam makes the hidden object, registers
 * it with the manager, attaches its level table and builds the pages that all exams share; the
 * matching Fill function then adds the exam's own pages and picture paths. This order is needed
 * because the digit pad and the choices are placed inside the shared answer page. Passing
 * AddExam's result straight into the Fill function keeps it.
 */
#include "assessment/children/scene/exam_list.h"

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/exams/counting.h"
#include "assessment/children/exams/exhaustive_serial_processing.h"
#include "assessment/children/exams/figure_replication.h"
#include "assessment/children/exams/free_recall.h"
#include "assessment/children/exams/pattern_recognition.h"
#include "assessment/children/exams/shape_recognition.h"
#include "assessment/children/exams/visual_counting.h"
#include "assessment/children/exams/visual_memory.h"
#include "assessment/children/exams/visual_search.h"
#include "assessment/children/scene/exam_pages.h"
#include "assessment/children/widgets/exam_stage.h"
#include "shell/kit/kit.h"

namespace ChildrenAssessment {

namespace {

constexpr std::array REMEMBERED_THINGS = {"apple",     "banana",   "cat",    "cup",       "flower", "house",
                                          "ice_cream", "key",      "moon",   "butterfly", "sock",   "tree",
                                          "rabbit",    "scissors", "carrot", "chair"};
// VisualMemory needs a picture for each choice tile, so a list cut too short stops the build here.
static_assert(REMEMBERED_THINGS.size() >= RecallExam::MOST_CHOICES);

/// The example first, and then from easy to hard.
constexpr std::array BROKEN_SHAPES = {"disc", "square", "heart", "star", "hexagon"};
constexpr std::array QUESTION_FIGURES = {"flag", "boat", "hook", "kite"};

// In each row the first choice is the one that completes the pattern, and new rows have to keep to
// this. Circle, triangle, circle goes on with triangle; circle to small circle asks for square to
// small square. Names are bare here and become paths in FillPatternRecognition.
const PatternRecognition::PatternSprite PATTERNS[] = {
    {PatternRecognition::SequencePrediction,
     {"circle", "triangle", "circle"},
     {"triangle", "star", "heart", "square", "circle"}},
    {PatternRecognition::SequencePrediction,
     {"dots_1", "dots_2", "dots_3"},
     {"dots_4", "star", "dots_3", "dots_6", "heart"}},
    {PatternRecognition::SequencePrediction,
     {"arrow_up", "arrow_right", "arrow_down"},
     {"arrow_left", "heart", "square", "arrow_down", "star"}},
    {PatternRecognition::SequenceApplication,
     {"circle", "small_circle", "square"},
     {"small_square", "star", "heart", "small_circle", "square"}},
    {PatternRecognition::SequenceApplication,
     {"square_in_circle", "circle_in_square", "circle_in_triangle"},
     {"triangle_in_circle", "star", "small_square", "square_in_circle", "circle_in_triangle"}},
};

/// A picture on a tile. Those that it is compared with are drawn at the same scale.
constexpr float TILE_PICTURE = 196;
constexpr float PATTERN_FIELD = 216;

std::string ThingImage(const std::string& thing) { return "gameframework/things/" + thing + ".svg"; }
std::string ExamImage(const std::string& name) { return "assessment/children/art/" + name + ".svg"; }

template <class Kind>
Ref<Kind> AddExam(Ref<Object> room, Ref<ChildrenAssessmentManager> manager, ExamType type) {
    auto exam = room->AddChild(TraitsOf(type).name, {.anchors = Anchors::Fill, .active = false})->Add<Kind>();
    // Has to be set before AddCommonPages, where the intro looks up its card picture by this type.
    exam->examID = type;
    exam->manager = manager;
    manager->examObjects[type] = exam;
    if constexpr (std::is_same_v<Kind, FreeRecall>) {
        // The word template is required because the type of exam depends on Kind; without it the <
        // would be read as less-than.
        exam->wordTable = exam->object->template Add<LevelSystem_String>();
    } else {
        exam->levelSystem = exam->object->template Add<LevelSystem>();
        // Each Kind that reaches this branch must have a static Check. VisualSearch relies on its
        // own to keep the drawn triangles within the board.
        exam->levelSystem->check = Kind::Check;
    }
    AddCommonPages(exam);
    return exam;
}

Ref<Picture> AddSample(Ref<Object> card, float x, float side) {
    return AddPicture(card, "Sample", "", {.at = {x, 0}, .size = Vec2(side)});
}

void AddBecomes(Ref<Object> card, float x) {
    AddIcon(card, "Becomes", "next", Palette::Soft, {.at = {x, 0}, .size = {72, 72}});
}

void FillVisualMemory(Ref<VisualMemory> exam) {
    AddStage(exam, StageFor::Pictures);
    AddChoiceGrid(exam, {240, 240});
    for (const char* thing : REMEMBERED_THINGS) exam->visualsList.push_back(ThingImage(thing));
}

void FillFreeRecall(Ref<FreeRecall> exam) {
    AddStage(exam, StageFor::Words);
    AddChoiceGrid(exam, {304, 216});
}

void FillSerialProcessing(Ref<ExhaustiveSerialProcessing> exam) {
    AddStage(exam, StageFor::Characters);
    AddDigitPad(exam);
}

void FillVisualSearch(Ref<VisualSearch> exam) {
    AddTriangleBoard(exam);
    AddDigitPad(exam);
}

void FillCounting(Ref<Counting> exam) {
    AddStage(exam, StageFor::Characters);
    AddDigitPad(exam);
    // The stage exists only after AddStage, so this cannot move up.
    exam->stage->rememberTime = 2;
}

void FillVisualCounting(Ref<VisualCounting> exam) {
    AddStage(exam, StageFor::Pictures);
    AddDigitPad(exam);
    exam->visuals = {{ThingImage("apple"), "Apple", "Apples"},
                     {ThingImage("fish"), "Fish", "Fishes"},
                     {ThingImage("star"), "Star", "Stars"},
                     {ThingImage("car"), "Car", "Cars"}};
}

void FillShapeRecognition(Ref<ShapeRecognition> exam) {
    // A whole shape is drawn on 240, a piece on 180.
    constexpr float WHOLE = TILE_PICTURE * 240 / 180;
    // WHOLE comes to about 261. The samples at -200 and 200 therefore end near 331, inside the
    // card's half width of 380, and leave about 33 on either side of the arrow, which is 72 wide.
    auto card = AddChoiceRow(exam, ShapeRecognition::MOST_CHOICES, 760);
    exam->wholePieceImage = AddSample(card, -200, WHOLE);
    AddBecomes(card, 0);
    exam->brokenPieceImage = AddSample(card, 200, WHOLE);
    // The loop variable is a std::string because + cannot join two plain C strings. A shape needs
    // its broken and whole drawings and pieces numbered from 0 to MOST_CHOICES - 1.
    for (const std::string name : BROKEN_SHAPES) {
        ShapeRecognition::Shapes shape{ExamImage("shapes/" + name + "_broken"), ExamImage("shapes/" + name + "_whole")};
        for (int i = 0; i < ShapeRecognition::MOST_CHOICES; ++i)
            shape.choices.push_back(ExamImage("shapes/" + name + "_piece_" + std::to_string(i)));
        exam->shapeList.push_back(shape);
    }
}

void FillFigureReplication(Ref<FigureRepication> exam) {
    const auto drawing = [](const std::string& name, int number) {
        return ExamImage("figures/" + name + "_" + std::to_string(number));
    };
    // Drawing 0 is the shape to be found and always comes first; three others follow. For flag,
    // set(name, 1) gives 0, 1, 2, 3 and set(name, 2) gives 0, 2, 3, 4, so a question figure needs
    // drawings 0 to 4. The house has one set and needs 0 to 3.
    const auto set = [&](const std::string& name, int firstOther) {
        return std::vector{drawing(name, 0), drawing(name, firstOther), drawing(name, firstOther + 1),
                           drawing(name, firstOther + 2)};
    };
    auto card = AddChoiceRow(exam, 4, 296);
    // Or it would pass for one more choice.
    AddShape(card, "Frame", Palette::Deep, Measure::PANEL_RADIUS, Filling())->stroke = 12;
    // 248 in a card 296 square leaves 24 on each side, which keeps the sample clear of the frame.
    exam->shapeImage = AddSample(card, 0, 248);
    exam->sampleFigure = {drawing("house", 0), {set("house", 1)}};
    for (const char* name : QUESTION_FIGURES)
        exam->figureList.push_back({drawing(name, 0), {set(name, 1), set(name, 2)}});
}

/// Three pictures and the gap for the fourth, at those places.
PatternRecognition::PatternRow AddPatternRow(Ref<Object> card, std::string name, std::array<float, 4> x) {
    PatternRecognition::PatternRow row{card->AddChild(std::move(name))};
    for (size_t i = 0; i < row.images.size(); ++i) {
        AddShape(row.object, "Field", Palette::Mist, Measure::INNER_RADIUS,
                 {.at = {x[i], 0}, .size = Vec2(PATTERN_FIELD)});
        row.images[i] = AddSample(row.object, x[i], TILE_PICTURE);
    }
    // The fourth place is not among row.images, so filling those three pictures leaves the
    // question mark standing.
    auto gap = AddShape(row.object, "Gap", Palette::Deep, Measure::INNER_RADIUS,
                        {.at = {x[3], 0}, .size = Vec2(PATTERN_FIELD)});
    AddValue(gap->object, "Mark", "?", TypeStyle::Strong.Sized(120).In(Palette::White), Filling());
    return row;
}

void FillPatternRecognition(Ref<PatternRecognition> exam) {
    auto card = AddChoiceRow(exam, PatternRecognition::MOST_CHOICES, 1260);
    // The order has to agree with the enumerators used as indices below. In the first row the
    // places are 290 apart, so arrows at -290, 0 and 290 fall midway. In the second, a pair at
    // -478 and -166 has its middle at -322; fields of 216 leave 96 between them, enough for the
    // arrow of 72.
    exam->patternRows = {AddPatternRow(card, "Prediction", {-435, -145, 145, 435}),
                         AddPatternRow(card, "Application", {-478, -166, 166, 478})};
    for (float x : {-290.0f, 0.0f, 290.0f})
        AddIcon(exam->patternRows[PatternRecognition::SequencePrediction].object, "Then", "chevron_right",
                Palette::Line, {.at = {x, 0}});
    const Ref<Object> pairs = exam->patternRows[PatternRecognition::SequenceApplication].object;
    AddBecomes(pairs, -322);
    AddDivider(pairs, "Divider", {.size = {0, 224}}, Palette::Line);
    AddBecomes(pairs, 322);

    // Taken by value, since PATTERNS is constant and the names are turned into paths in the copy.
    for (PatternRecognition::PatternSprite pattern : PATTERNS) {
        for (std::string& name : pattern.sprites) name = ExamImage("patterns/" + name);
        for (std::string& name : pattern.choicesSprites) name = ExamImage("patterns/" + name);
        exam->patterns.push_back(pattern);
    }
}

}  // namespace

// Class and ExamType are paired by hand, and the compiler accepts any pair. The type supplies the
// object's name and card picture and the manager's entry, so each may be used only once.
void AddExams(Ref<Object> room, Ref<ChildrenAssessmentManager> manager) {
    FillVisualMemory(AddExam<VisualMemory>(room, manager, ExamType::Visual_Memory));
    FillFreeRecall(AddExam<FreeRecall>(room, manager, ExamType::Free_Recall));
    FillSerialProcessing(AddExam<ExhaustiveSerialProcessing>(room, manager, ExamType::Exhaustive_Serial_Processing));
    FillVisualSearch(AddExam<VisualSearch>(room, manager, ExamType::Visual_Search));
    FillCounting(AddExam<Counting>(room, manager, ExamType::Counting));
    FillShapeRecognition(AddExam<ShapeRecognition>(room, manager, ExamType::Shape_Recognition));
    FillFigureReplication(AddExam<FigureRepication>(room, manager, ExamType::Figure_Replication));
    FillPatternRecognition(AddExam<PatternRecognition>(room, manager, ExamType::Pattern_Recognition));
    FillVisualCounting(AddExam<VisualCounting>(room, manager, ExamType::Visual_Counting));
}

}  // namespace ChildrenAssessment
