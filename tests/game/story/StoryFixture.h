/*
 * Builds story content as JSON text in the test's content folder, loads a house that uses it, and
 * lets a test look at the result. Tell and TellAll write group files through WriteGroup and then
 * load a scene through EnterHouseWith, while the EnterHomeWith overloads replace the story of the
 * real house. The files must be written before the scene loads, because the story is read from
 * them. Progress is seen through the current step, the saved preferences and the analytics events
 * gathered in reports.
 */
#pragma once
// A small house that tells a story of the test's own:
//
//     Tell(R"({"$type": "StoryMomentCompleteOnTrigger", "momentId": "Sit", "momentTrigger": "FurniturePlaced"})");
//     GiveStoryCue("FurniturePlaced");
//     EXPECT_EQ(Step(), "");

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/story/StoryMomentManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

// A step that waits for a cue, and is done.
inline std::string Waiting(const std::string& id, const std::string& trigger, const std::string& more = "") {
    // The argument more is pasted in as raw JSON members, without a leading comma. Waiting("Play",
    // "NONE", "\"isFreePlay\": true") gives the type, the id, the trigger and then isFreePlay.
    // Nothing is escaped, so ids and triggers must not contain quotes.
    return R"({"$type": "StoryMomentCompleteOnTrigger", "momentId": ")" + id + R"(", "momentTrigger": ")" + trigger +
           "\"" + (more.empty() ? "" : ", " + more) + "}";
}

// Each test gets a fixture of its own, so reports and the file counter start empty, but both live
// on when a scene is loaded again within the test.
class StoryFixture : public HouseFixture {
protected:
    StoryFixture() {
        // An output stream does not create missing folders, so without this one WriteGroup would
        // write nothing and give no error.
        std::filesystem::create_directory(content.Path() / "story");
        CVAnalytics::onEvent->Add([this](const std::string& event, const CVAnalytics::Details& details) {
            if (!event.starts_with("tutorial_")) return;
            // The prefix "tutorial_" has nine characters, so "tutorial_start" becomes "start".
            // Details whose names begin with "step_" are then added, each after a space.
            std::string line = event.substr(9);
            for (const auto& [name, value] : details)
                if (name.starts_with("step_")) line += " " + value.Text();
            reports.push_back(line);
        });
    }

    // Enters the house with an introduction of these steps.
    void Tell(const std::string& steps, const std::string& settings = R"("versionNumber": 1)",
              const std::string& groupType = "StoryMomentGroup") {
        // The manager takes a list of group file names. WriteGroup returns the numbered name,
        // while the group keeps the id IntroFTU, under which its progress is saved.
        EnterHouseWith(R"("storyMomentGroups": [")" + WriteGroup("IntroFTU", groupType, settings, steps) + "\"]");
    }
    // Returns the name of the file. Each is read once, so there is a new one each time.
    std::string WriteGroup(const std::string& id, const std::string& type, const std::string& settings,
                           const std::string& steps) {
        // The counter goes up before it is used, so the first introduction is written to
        // IntroFTU1.json. It is shared with the scene names and keeps a second Tell in one test
        // from meeting a file that was read already.
        const std::string name = id + std::to_string(++files);
        // The stream is a temporary, which closes at the end of the statement, so the file is
        // complete before a scene can ask for it.
        std::ofstream(content.Path() / "story" / (name + ".json"))
            << R"({"$type": ")" << type << R"(", "groupId": ")" << id << R"(", )" << settings
            << R"(, "storyMoments": [)" << steps << "]}";
        return name;
    }
    // The argument is the inside of the manager's JSON object. An empty string is valid too and
    // gives a manager without groups.
    void EnterHouseWith(const std::string& story) {
        const std::string scene = "Story" + std::to_string(++files);
        std::ofstream(content.Path() / "scenes" / (scene + ".json"))
            << R"({"use": "scenes/SmallHouse", "children": {"CameraRig": {"use": "house/CameraRig"},
                   "Panels": {"children": {"DialoguePanel": {"use": "panels/DialoguePanel"},
                                           "PicturePanel": {"use": "panels/PicturePanel"}}},
                   "Story": {"StoryMomentManager": {)"
            << story << "}}}}";
        engine.scenes.Load(scene);
        Frame(2);
    }
    // The real house, with some steps of its introduction.
    void EnterHomeFor(const std::vector<std::string>& steps) {
        engine::Json group = engine::Templates::File("story/IntroFTU").json;
        engine::Json wanted = engine::Json::array();
        // The steps keep the order they have in the file, whatever order the caller names them in.
        // An id that the file lacks is left out without a word.
        for (const engine::Json& step : group["storyMoments"])
            if (std::count(steps.begin(), steps.end(), step["momentId"].get<std::string>())) wanted.push_back(step);
        EnterHomeWith(std::move(group), wanted);
    }
    void EnterHomeWith(const std::string& steps) {
        EnterHomeWith(engine::Templates::File("story/IntroFTU").json, engine::ParseJson("[" + steps + "]"));
    }
    // Only the list of steps is exchanged, so the group keeps its id, version and other settings.
    // Both files must be there before EnterHome loads the house.
    void EnterHomeWith(engine::Json group, const engine::Json& steps) {
        group["storyMoments"] = steps;
        std::ofstream(content.Path() / "story/Begin.json") << group.dump();
        std::ofstream(content.Path() / "managers/StoryMomentManager.json")
            << R"({"StoryMomentManager": {"storyMomentGroups": ["Begin"]}})";
        EnterHome();
    }
    // All that others ask for, and nothing told yet.
    void TellAll() {
        const std::string version = R"("versionNumber": 1)";
        // Makes a group with a single step, whose trigger has the same name as the step itself.
        // GiveStoryCue("H1_Introduction") therefore completes the step H1_Introduction once its
        // group is active.
        const auto feature = [&](const std::string& id, const std::string& step) {
            const std::string settings = version + R"(, "trigger": ")" + id + "\"";
            return "\"" + WriteGroup(id, "StoryMomentGroup", settings, Waiting(step, step)) + "\"";
        };
        const std::string features =
            feature("RuredAdventures", "KA1_Introduction") + "," + feature("RoomRenovation", "RR1_Introduction") + "," +
            feature("MysteryIsland", "MI5_AssignCards") + "," + feature("IntroduceHats", "H1_Introduction");
        const auto alone = [](const std::string& id, const std::string& trigger) {
            return R"({"$type": "StoryMomentAnyTime", "momentId": ")" + id + R"(", "anyTimeTrigger": ")" + trigger +
                   R"("})";
        };
        const std::string moments =
            WriteGroup("AnyTime", "StoryMomentGroupAnyTime", version + R"(, "storyMomentGroups": [)" + features + "]",
                       alone("LuckySpin", "LuckySpin") + "," + alone("Sweets", "Candy") + "," + alone("More", "Candy"));
        // After "ZoomedToRoom" the introduction stays in Play, which counts as free play and waits
        // for NONE. That leaves the main story open while the moments for any time are tried.
        const std::string introduction =
            WriteGroup("IntroFTU", "StoryMomentGroup", version,
                       Waiting("Enter", "ZoomedToRoom") + "," + Waiting("Play", "NONE", R"("isFreePlay": true)"));
        EnterHouseWith(R"("anytimeStoryMomentGroup": ")" + moments + R"(", "storyMomentGroups": [")" + introduction +
                       "\"]");
    }
    // The house loads once more, as after the end of the game: only what was saved is left.
    void Restart() {
        // Only the scene is replaced. The fixture and its reports stay, so a test can count what
        // is reported after the restart together with what came before.
        engine.scenes.Load(engine.scenes.Current());
        Frame(2);
    }

    static StoryMomentManager& Story() { return *StoryMomentManager::Instance(); }
    // The id of the step that is told now.
    static std::string Step(StoryChannel channel = StoryChannel::Main) {
        // There is no moment before a story is told and after it has ended, so both cases read as
        // an empty id.
        const StoryMoment* moment = Story().CurrentMoment(channel);
        return moment ? moment->MomentId() : "";
    }
    static bool IsDone(const std::string& step) { return CVPlayerPrefs::GetInt("Completed_Moments_" + step) == 1; }

    std::vector<std::string> reports;  // "step 0 Sit", "complete"

private:
    int files = 0;
};

}  // namespace game
