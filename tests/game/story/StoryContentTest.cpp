// What the steps of the story name must exist, or players would wait for it for ever.

#include <gmock/gmock.h>

#include <set>

#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/exploration/LocationManager.h"
#include "game/story/MomentQuests.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// Walks through the JSON of all stories and collects, in words, each name that leads to nothing
// and each dialogue term that is used twice. The name of a key decides where its value is looked
// up, which needs an entered house with its rooms, cats and catalogues. A second search follows a
// lock from step to step. Both add to the same list of faults, which the tests compare as a whole.
class StoryContentTest : public HouseFixture {
protected:
    StoryContentTest() { EnterHome(); }

    // Keys are compared in lower case and by parts of their name, so "forceRuredQuestOnStart" is
    // looked up among the quests. The first match decides, which makes the order of the lines
    // matter. An empty value passes, and so does a key that no line knows.
    static bool Exists(const std::string& key, const std::string& id) {
        std::string name = key;
        std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
        const auto isAbout = [&](const char* word) { return name.find(word) != name.npos; };
        // These stand for a cat that is chosen during play, so they are valid without being in the
        // list of cats.
        static const std::set<std::string> selectors{"LAST_COMMON", "ADOPTED", "HERO", "HERO|LAST_COMMON"};
        if (id.empty()) return true;
        if (isAbout("ruredquest") || isAbout("questfactory")) return MomentQuests::FindStoryQuest(id);
        if (isAbout("room")) return House().GetRoom(id);
        if (isAbout("catid")) return selectors.contains(id) || RuredManager::Instance()->GetRuredItem(id);
        if (isAbout("location")) return LocationManager::Instance()->GetLocationWithName(id);
        if (isAbout("furnitureid") || isAbout("itemid") || isAbout("shopitem"))
            return std::ranges::any_of(ShopCatalogue::Furniture(), [&](auto* item) { return item->ItemId() == id; });
        // Only the exact key "hardware" is looked up here, not longer ones that contain the word.
        return name != "hardware" || HardwareManager::Instance()->GetHardwareItem(id);
    }

    // Each in words: "roomId: R99".
    void FindFaults(const Json& json, const std::string& key) {
        if (json.is_string() && !Exists(key, json)) faults.push_back(key + ": " + json.get<std::string>());
        if (json.is_array())
            for (const Json& item : json) {
                // Items of a list go by the key of the list, so each entry of a "dialogue" is
                // checked as a page.
                if (key.starts_with("dialogue")) CheckPage(item);
                FindFaults(item, key);
            }
        if (json.is_object())
            for (const auto& [name, value] : json.items()) FindFaults(value, name);
    }
    // What was said before isn't said again.
    void CheckPage(const Json& page) {
        // A page is either the term itself or an object that holds it. The terms are kept across
        // files, so a repetition in another story is found too.
        const std::string term = page.is_string() ? page.get<std::string>() : page.value("term", "");
        if (!terms.insert(term).second) faults.push_back("twice: " + term);
    }

    // What a step leaves locked and a later one doesn't name is free once the game has been killed in between.
    void FindForgottenLocks(const Json& steps, const std::string& lock, const std::string& key) {
        // If step 1 locks and doesn't free, step 2 has to name the lock again or is reported. The
        // lock still counts as held after a report, so further steps are reported too, until one
        // gives the key at its end.
        bool isLocked = false;
        for (const Json& step : steps) {
            const bool locks = step.value("OnStateInitialise", Json::object()).value(lock, false);
            if (isLocked && !locks) faults.push_back(step["momentId"].get<std::string>() + " forgets " + lock);
            isLocked = (isLocked || locks) && !step.value("OnStateComplete", Json::object()).value(key, false);
        }
    }

    std::vector<std::string> faults;
    std::set<std::string> terms;
};

TEST_F(StoryContentTest, StepsNameWhatThereIs) {
    for (const std::string& path : Templates::In("story")) FindFaults(Templates::File(path).json, "");
    EXPECT_THAT(faults, testing::IsEmpty());

    // The real stories should have no faults, which a search that finds nothing would also show.
    // So a made-up pair of steps follows: the first is valid, and the second has one fault of each
    // kind.
    FindFaults(Json::parse(R"([{"roomId": "R01", "catId": "ADOPTED", "itemId": "00026a", "hardware": "Planks",
                                "forceRuredQuestOnStart": "FirstSeat", "dialogue": ["A", {"term": "B"}]},
                               {"roomId": "R99", "catId": "X", "itemId": "X", "hardware": "X", "locationId": "X",
                                "forceRuredQuestOnStart": "X", "dialogue": ["A"]}])"),
               "");
    // The order counts here: the faults come as the members are written in the JSON. "A" is
    // reported because the first step has already said it.
    EXPECT_THAT(faults, testing::ElementsAre("roomId: R99", "catId: X", "itemId: X", "hardware: X", "locationId: X",
                                             "forceRuredQuestOnStart: X", "twice: A"));
}

TEST_F(StoryContentTest, TheIntroductionLocksTheSameAfterARestart) {
    const Json& steps = Templates::File("story/IntroFTU").json["storyMoments"];
    // Each call follows one lock with its key through the same steps, in the order in which they
    // are told.
    FindForgottenLocks(steps, "lockFurnitureEditing", "disableLockFurnitureEditing");
    FindForgottenLocks(steps, "lockAllButtons", "disableLockAllButtons");
    FindForgottenLocks(steps, "lockRuredVisits", "disableLockRuredVisits");
    EXPECT_THAT(faults, testing::IsEmpty());
}

}  // namespace game
