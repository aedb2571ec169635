// What it takes to open the weekly ranking with all of its rows.

#include "bench/Bench.h"
#include "bench/PlayedGame.h"
#include "game/app/persist/JsonHelper.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/ui/panels/PanelManager.h"

// Times opening the leaderboard panel with fifty rows. The event is saved before the scene loads,
// and the ranking is stored once the manager exists. Each timed run opens the panel and plays two
// frames, with the closing as its preparation.
MEASURE(Ranking) {
    using namespace game;
    bench::PlayedGame played;
    // The event spans a hundred years, so that it is under way when this runs.
    JsonHelper::SaveCVNetJson("RuredAdventures_CurrentEvent",
                              std::vector<AdventureEventData>{{.cvNetEventInstanceId = 1,
                                                               .startDate = "06/01/2020 08:00:00",
                                                               .endDate = "06/01/2120 08:00:00",
                                                               .challengeItem = "Socks"}});
    played.engine.scenes.Load("Home");
    played.Frames(5);
    ChallengeLeaderboard ranking{.leaderboardId = 1};
    // The numbers fall from 999 in the first row to 950 in the last.
    for (int place = 1; place <= 50; ++place)
        ranking.leaderboard.push_back({{.userId = "somebody", .name = "Captain Purr"}, 1000 - place});
    RuredAdventuresManager::Instance()->Ranking().Store(ranking);
    auto& panel = *PanelManager::Instance()->GetPanel<RuredAdventuresLeaderboardPanel>();
    const auto close = [&] {
        panel.Hide();
        played.Frames(20);
    };
    const auto open = [&](int frames) {
        panel.ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
        played.Frames(frames);
    };
    // One opening goes untimed, to keep what happens only the first time out of the result.
    open(60);
    close();
    bench::Report("open_the_ranking_us", bench::Median([&] { open(2); }, close));
}
