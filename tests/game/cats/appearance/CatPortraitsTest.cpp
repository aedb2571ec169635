#include "game/cats/appearance/CatPortraits.h"

#include "game/app/save/DataSteps.h"
#include "game/netclient/transport/CVLog.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

TEST(CatPortraitsTest, AreTakenAgainOnceAnotherSavedGameHasCome) {
    CatsRun run;
    run.player.AddToCatCollection(CatsRun::MakeCat("C00001"));
    engine::SceneObject::Create("Portraits").Add<CatPortraits>();
    const auto asked = [] {
        return std::ranges::count_if(CVLog::Logs(), [](auto& line) { return line.ends_with("FOR CAT:C00001"); });
    };
    run.player.LoadCats(false);
    EXPECT_EQ(asked(), 0);
    StepList<DataCame>::Run();
    run.player.LoadCats(false);
    run.engine.Frame(0.1);
    run.player.LoadCats(false);
    EXPECT_EQ(asked(), 1);
}

}  // namespace game
