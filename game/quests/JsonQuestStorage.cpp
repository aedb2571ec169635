/*
 * Turns the active quests into one JSON object, in which each quest's id is the name of its
 * member, and back into a list. Saving writes the whole text anew, so a quest that has left the
 * list is gone from the text too. Loading guards itself at two levels: a bad member costs one
 * quest, a bad text costs them all.
 */
#include "game/quests/JsonQuestStorage.h"

#include "engine/core/Log.h"
#include "engine/data/JsonText.h"
#include "engine/data/Subclasses.h"
#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

using namespace engine;

void JsonQuestStorage::SaveQuests(const QuestSystem::Quests& quests) {
    Json all = Json::object();
    for (const auto& [id, quest] : quests)
        AddMember(all, std::to_string(id), Subclasses<IQuest>::Write(*quest, JsonForm::Polymorphic));
    CVPlayerPrefs::SetString(playerPrefsKey, JsonText(all));
}

QuestSystem::Quests JsonQuestStorage::LoadQuests() {
    // SaveQuests writes the quest with this id like the others; it is dropped only here.
    constexpr int64_t dailyId = 2;
    const std::string text = CVPlayerPrefs::GetString(playerPrefsKey);
    if (text.empty()) return {};

    QuestSystem::Quests quests;
    const auto read = [&](const std::string& name, const Json& json) {
        int64_t id = 0;
        ReadValue(Json(name), id, Place::Tolerant("the quest's id"));
        if (id == dailyId) return;
        std::shared_ptr<IQuest> quest = Subclasses<IQuest>::Read(json, Place::Tolerant("quest " + name));
        if (quest) quests.push_back({id, std::move(quest)});
    };
    // Used twice, one inside the other: around each member, so that the loop goes on after a
    // failure, and around the parsing, where a failure leaves the list empty.
    const auto orLeaveOut = [](const auto& step) {
        try {
            step();
        } catch (const DataError& error) {
            Log::Error(std::string("A stored quest can't be read and is left out: ") + error.what());
        }
    };
    orLeaveOut([&] {
        const Json all = ParseJson(text);
        if (!all.is_object()) Place::Tolerant("all quests").FailExpected("an object", all);
        for (const auto& [name, json] : all.items()) orLeaveOut([&] { read(name, json); });
    });
    return quests;
}

}  // namespace game
