/*
 * Checks the panel that lets the player choose between two differing saved games. It is handed
 * both data sets and a callback, shows a card for each, and passes the choice on only after a
 * message panel has been confirmed. The same data serve the pictures of the panel.
 */
#include "game/ui/save/ConflictResolverPanel.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using enum ConflictResolutionType;

namespace {

const CVUserDataCollection local{{{"PlayerManager_Level", 12},
                                  {"PlayerCurrency_Coins", 99999999},
                                  {"PlayerCurrency_Gems", 99999},
                                  {"PlayerKitties_CollectionCount", 9}},
                                 {},
                                 {{"CVUserData_LastSavedDateTime", "06/01/2026 08:05:00"}}};
// Leaves out the coins, kitties and saving time that the local data have, so a card must also cope
// with missing values.
const CVUserDataCollection remote{{{"PlayerManager_Level", 11}, {"PlayerCurrency_Gems", 30}}, {}, {}};

ConflictResolverPanel& ShowConflict(CVUserData::ConflictResolutionCallback callback) {
    auto& panel = PanelOf<ConflictResolverPanel>();
    panel.HandleConflict(local, remote, std::move(callback));
    return panel;
}

const PanelPicture picture("ConflictResolverPanel", [] { ShowConflict([](auto) {}); });
const PanelPicture houses("ConflictResolverPanel, houses",
                          [] { PanelOf<ConflictResolverPanel>().AskForHouse(local, remote, {.both = [] {}}); });

}  // namespace

TEST(ConflictResolverPanelTest, ThePlayerChoosesAndConfirms) {
    engine::Engine engine;
    MakePanels({"ConflictResolverPanel", "MessagePanel"});
    // 30 frames of 0.05 seconds make 1.5 seconds, in which panels finish opening or closing.
    // Without it, confirm() could find the wrong panel active, or none.
    const auto wait = [&] {
        for (int i = 0; i < 30; ++i) engine.Frame(0.05);
    };
    wait();
    std::optional<ConflictResolutionType> winner;
    const ConflictResolverPanel& panel = ShowConflict([&](ConflictResolutionType chosen) { winner = chosen; });
    const std::vector<DataSummaryDisplay*> cards = panel.Object().GetAllInChildren<DataSummaryDisplay>(true);
    ASSERT_EQ(cards.size(), 2u);
    wait();
    const auto confirm = [&] { PanelManager::Instance()->GetActivePanel()->Object().Get<MessagePanel>()->OnConfirm(); };

    cards[0]->Choose();
    wait();
    EXPECT_EQ(winner, std::nullopt) << "the other game would be lost";
    confirm();
    // The callback runs within the confirmation, so no frame is needed. The first card stands for
    // the local data, the second for the remote.
    EXPECT_EQ(winner, Local);
    wait();
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), nullptr);

    // The values of the back end come in a scene of their own.
    ShowConflict([](ConflictResolutionType) {});
    // Showing the panel again reuses its two cards instead of adding more.
    EXPECT_EQ(panel.Object().GetAllInChildren<DataSummaryDisplay>(true).size(), 2u);
    wait();
    cards[1]->Choose();
    wait();
    confirm();
    engine.Frame(0.05);
    // The callback given above does nothing, so the change of scene is the panel's own work.
    EXPECT_EQ(engine.scenes.Current(), "RemoteDataReplace");
}

}  // namespace game
