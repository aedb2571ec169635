#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/data/ReadValue.h"
#include "game/cats/HatManager.h"
#include "game/economy/availability/StandardAvailabilityItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::DateTime;
using WindowType = AvailabilityItem::AvailabilityType;

TEST(AvailabilityItemTest, OpensBetweenItsDates) {
    const std::string start = "03/10/2025 08:00:00", end = "03/20/2025 20:00:00";
    const DateTime moments[] = {{2025, 3, 10, 7, 59, 59}, {2025, 3, 10, 8}, {2025, 3, 20, 20}, {2025, 3, 20, 20, 0, 1}};
    const struct {
        WindowType type;
        std::string start, end, open;  // at each of these moments
    } cases[] = {
        {WindowType::Never, start, end, "no no no no "},
        {WindowType::Always, "", "", "yes yes yes yes "},
        {WindowType::StartDateOnly, start, "", "no yes yes yes "},
        {WindowType::EndDateOnly, "", end, "yes yes yes no "},
        {WindowType::LimitedTimeOnly, start, end, "no yes yes no "},
        // Without a date that it needs, and with a text that is none
        {WindowType::StartDateOnly, "", end, "no no no no "},
        {WindowType::LimitedTimeOnly, start, "", "no no no no "},
        {WindowType::LimitedTimeOnly, "soon", end, "no no no no "},
        {WindowType::EndDateOnly, start, "later", "no no no no "},
    };
    for (const auto& [type, from, to, open] : cases) {
        const StandardAvailabilityItem window(type, from, to);
        std::string found;
        for (const DateTime& moment : moments) found += window.IsAvailableAt(moment) ? "yes " : "no ";
        EXPECT_EQ(found, open) << engine::EnumName(type) << " " << from << " " << to;
    }
}

TEST(AvailabilityItemTest, OneOpenWindowIsEnough) {
    AvailabilityItem::List windows;
    EXPECT_TRUE(AvailabilityItem::CheckAvailablitiesAt(windows, DateTime()));
    EXPECT_TRUE(AvailabilityItem::AddAvailability(windows, std::make_shared<StandardAvailabilityItem>()));
    EXPECT_FALSE(AvailabilityItem::CheckAvailablitiesAt(windows, DateTime()));
    AvailabilityItem::AddAvailability(windows, std::make_shared<StandardAvailabilityItem>(WindowType::Always, "", ""));
    EXPECT_TRUE(AvailabilityItem::CheckAvailablitiesAt(windows, DateTime()));
    EXPECT_FALSE(AvailabilityItem::AddAvailability(windows, nullptr));
}

TEST(AvailabilityItemTest, ComesFromContentWithItsConditions) {
    engine::Engine engine;
    AvailabilityItem::List windows;
    const auto read = [&](const char* text) {
        const engine::ContentFile file = engine::ParseContent("windows", text);
        engine::ReadValue(file.json, windows, engine::Place(file));
    };
    read(R"([{ "$type": "StandardAvailabilityItem", "type": "Always",
               "conditions": [{ "$type": "ShopItemUnlockedCondition", "shopItem": "00028a" }] }])");
    EXPECT_FALSE(windows[0]->IsAvailableAt(DateTime(2025, 1, 1)));
    engine::SceneObject::Create("Level").Add<PlayerLevel>().Level() = 2;
    EXPECT_TRUE(windows[0]->IsAvailableAt(DateTime(2025, 1, 1)));

    read(R"([{ "$type": "StandardAvailabilityItem", "type": "Always",
               "conditions": [{ "$type": "ShopItemUnlockedCondition", "shopItem": "HAT0001" }] }])");
    HatManager& hats = engine::SceneObject::Create("Hats").Add<HatManager>();
    EXPECT_FALSE(windows[0]->IsAvailableAt(DateTime(2025, 1, 1)));
    hats.SetHatUnlocked(hats.CowboyHat());
    EXPECT_TRUE(windows[0]->IsAvailableAt(DateTime(2025, 1, 1)));

    read(R"([{ "$type": "StandardAvailabilityItem", "type": "LimitedTimeOnly" }])");
    EXPECT_TRUE(CVLog::Logs().back().ends_with(
        "'' is not a valid startDate. '' is not a valid endDate. for availability type: LimitedTimeOnly"))
        << CVLog::Logs().back();
}

}  // namespace game
