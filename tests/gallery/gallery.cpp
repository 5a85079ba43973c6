/*
 * Adds a "gallery" step to the test driver that registers a scene for each gallery page and then
 * opens the one named in the step. BuildPage turns a function that fills a page into one that
 * builds a whole scene.
 */
#include "tests/gallery/gallery.h"

#include "engine/core/scenes.h"
#include "shell/kit/kit.h"
#include "tests/driver/driver.h"

namespace {

// The page function is a template argument, so each instance is a plain function that takes only
// the scene.
template <void (*ADD_PAGE)(Ref<Object>)>
void BuildPage(Ref<Object> scene) {
    ADD_PAGE(AddScreen(scene, {.sky = false}).content->AddChild("Page", Filling(Margins::All(40))));
}

const DriveStep GALLERY(
    "gallery",
    "controls|inputs|graphics|languages|panels|people|patterns|diagrams|launcher|bars|meshes|quadrants|tasks",
    [](Driver& driver, const StepWords& words) {
        Scenes::Add("gallery controls", BuildPage<AddControlsPage>);
        Scenes::Add("gallery inputs", BuildPage<AddInputsPage>);
        Scenes::Add("gallery graphics", BuildPage<AddGraphicsPage>);
        Scenes::Add("gallery languages", BuildPage<AddLanguagesPage>);
        Scenes::Add("gallery panels", BuildPage<AddPanelsPage>);
        Scenes::Add("gallery people", BuildPage<AddPeoplePage>);
        Scenes::Add("gallery patterns", BuildPage<AddPatternsPage>);
        Scenes::Add("gallery diagrams", BuildPage<AddDiagramsPage>);
        Scenes::Add("gallery launcher", BuildPage<AddLauncherPage>);
        Scenes::Add("gallery bars", BuildPage<AddBarsPage>);
        Scenes::Add("gallery meshes", BuildPage<AddMeshesPage>);
        Scenes::Add("gallery quadrants", BuildPage<AddQuadrantsPage>);
        Scenes::Add("gallery tasks", BuildPage<AddTasksPage>);
        // The word "bars" opens "gallery bars", so the choices above and the scene names must be
        // kept the same.
        driver.OpenScene("gallery " + words.Word(0));
    });

}  // namespace
