// What it takes to open the weekly ranking with all of its rows.

#include <filesystem>

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/app/persist/JsonHelper.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/ui/panels/PanelManager.h"

MEASURE(Ranking) {
    using namespace game;
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "whiskerholm-ranking-bench";
    std::filesystem::remove_all(folder);
    engine::Engine::Options options{.dataFolder = folder};
    options.display = engine::Display::Options{.width = 1280, .height = 720, .hidden = true};
    Game played(std::move(options));
    const auto frames = [&](int count) {
        while (count-- > 0) played.engine.Frame(1 / 30.0);
    };
    JsonHelper::SaveCVNetJson("RuredAdventures_CurrentEvent",
                              std::vector<AdventureEventData>{{.cvNetEventInstanceId = 1,
                                                               .startDate = "06/01/2020 08:00:00",
                                                               .endDate = "06/01/2120 08:00:00",
                                                               .challengeItem = "Socks"}});
    played.engine.scenes.Load("Home");
    frames(5);
    ChallengeLeaderboard ranking{.leaderboardId = 1};
    for (int place = 1; place <= 50; ++place)
        ranking.leaderboard.push_back({{.userId = "somebody", .name = "Captain Purr"}, 1000 - place});
    RuredAdventuresManager::Instance()->StoreLeaderboard(ranking);
    auto& panel = *PanelManager::Instance()->GetPanel<RuredAdventuresLeaderboardPanel>();
    const auto close = [&] {
        panel.Hide();
        frames(20);
    };
    panel.ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
    frames(60);
    close();
    bench::Report("open_the_ranking_us", bench::Median(
                                             [&] {
                                                 panel.ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
                                                 frames(2);
                                             },
                                             close));
    std::filesystem::remove_all(folder);
}
