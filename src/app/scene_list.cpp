/*
 * Registers the scenes, each as a name and the function that builds it. The `App` constructor
 * calls this as its last step, so the names are known by the time `App::Start` loads one. Nothing
 * is built here: the engine is only handed the functions.
 */
#include "app/scene_list.h"

#include "app/scenes/login_scene.h"
#include "app/scenes/main_scene.h"
#include "engine/core/scenes.h"
#include "games/attention/rotorwyn/scene.h"
#include "games/attention/verbolin/scene.h"
#include "games/attention/wheelix/scene.h"
#include "games/decision/budgetta/scene.h"
#include "games/decision/calendro/scene.h"
#include "games/decision/cardovel/scene.h"
#include "games/decision/herdling/scene.h"
#include "games/decision/petalune/scene.h"
#include "games/memory/echolet/scene.h"
#include "games/memory/namora/scene.h"
#include "games/memory/platora/scene.h"
#include "games/memory/pondivar/scene.h"
#include "games/memory/spinvora/reelquin/scene.h"
#include "games/memory/spinvora/scene.h"
#include "games/memory/tallivo/scene.h"
#include "games/memory/tilvane/scene.h"
#include "games/spatial/cabrivo/scene.h"
#include "games/spatial/lumbrel/scene.h"
#include "games/spatial/vaultrek/scene.h"
#include "games/traffic/crosvel/scene.h"
#include "games/traffic/twinvo/scene.h"
#include "games/traffic/vrkn/scene.h"
#include "shell/splash/splash_scene.h"

// A new scene needs its header above and a line here. The names are plain strings, so the compiler
// finds a missing builder but not a misspelt name.
void AddAppScenes() {
    // Has to stay in front of the others, because `App::Start` asks for `Scenes::FirstName()` when
    // it is given no name.
    Scenes::Add("splash", BuildSplashScene);
    Scenes::Add("login", BuildLoginScene);
    Scenes::Add("main", BuildMainScene);

    Scenes::Add("budgetta", BuildBudgettaScene);
    Scenes::Add("cabrivo", BuildCabrivoScene);
    Scenes::Add("cardovel", BuildCardovelScene);
    Scenes::Add("calendro", BuildCalendroScene);
    Scenes::Add("crosvel", BuildCrosvelScene);
    Scenes::Add("echolet", BuildEcholetScene);
    Scenes::Add("lumbrel", BuildLumbrelScene);
    Scenes::Add("herdling", BuildHerdlingScene);
    Scenes::Add("namora", BuildNamoraScene);
    Scenes::Add("petalune", BuildPetaluneScene);
    Scenes::Add("platora", BuildPlatoraScene);
    Scenes::Add("pondivar", BuildPondivarScene);
    // A scene of its own, though its header lies in the folder of "spinvora".
    Scenes::Add("reelquin", BuildReelquinScene);
    Scenes::Add("rotorwyn", BuildRotorwynScene);
    Scenes::Add("spinvora", BuildSpinvoraScene);
    Scenes::Add("tallivo", BuildTallivoScene);
    Scenes::Add("tilvane", BuildTilvaneScene);
    Scenes::Add("vaultrek", BuildVaultrekScene);
    Scenes::Add("wheelix", BuildWheelixScene);
    Scenes::Add("vrkn", BuildVrknScene);
    Scenes::Add("twinvo", BuildTwinvoScene);
    Scenes::Add("verbolin", BuildVerbolinScene);
}
