/*
 * Keeps the running quests in a vector and tells first the quest, then the listeners, when one
 * starts or ends. A start first ends whatever holds the same id, and completing is a removal with
 * a flag, so both endings go through RemoveQuest. Ended quests move to a second list that keeps
 * them alive until ForgetEnded. Loading and saving pass the active list through the storage
 * adapter.
 */
#include "game/quests/QuestSystem.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace game {

using engine::Log;

QuestSystem::QuestSystem(std::unique_ptr<IStorageAdapter> storage, int maxActiveQuests, bool loadImmediate)
    : MaxActiveQuests(maxActiveQuests), storageAdapter(std::move(storage)) {
    if (!storageAdapter)
        throw std::invalid_argument(
            "StorageAdapter is null, you must specify a non-null storage adapter for the quest system.");
    if (loadImmediate) LoadQuestData();
}

int64_t QuestSystem::StartQuest(std::shared_ptr<IQuest> quest, int64_t id) {
    if (!quest) {
        Log::Error("Unable to start null quest.");
        return anyId;
    }
    if (id == anyId) id = engine::Time::UtcNow().FileTime();
    // Comes before the limit is checked, so a replacement gets the place of the old quest: with a
    // limit of 2 and both taken, reusing one of the ids still works.
    RemoveQuest(id);
    if (MaxActiveQuests != unlimited && CurrentActive() >= MaxActiveQuests) {
        Log::Error("Unable to start new quest, maximum concurrent quests reached.");
        return anyId;
    }
    activeQuests.push_back({id, quest});
    quest->OnStartQuest();
    onQuestStarted(id, *quest);
    return id;
}

void QuestSystem::CompleteQuest(const IQuest& quest) {
    for (const ActiveQuest& active : activeQuests)
        if (active.quest.get() == &quest) return CompleteQuest(active.id);
}

void QuestSystem::RemoveQuest(int64_t id, bool wasComplete) {
    const auto found = Find(id);
    if (found == activeQuests.end()) return;
    // The erase invalidates the iterator, so the pointer is copied first. The entry goes before
    // the quest is told, so a second removal from within OnEndQuest finds nothing.
    const std::shared_ptr<IQuest> quest = found->quest;
    activeQuests.erase(found);
    ended.push_back({id, quest});
    quest->OnEndQuest(wasComplete);
    onQuestEnded(id, *quest, wasComplete);
}

void QuestSystem::LoadQuestData() {
    activeQuests = storageAdapter->LoadQuests();
    // The loop runs over a copy, because a quest that ended in OnQuestLoaded would change
    // activeQuests under it.
    const Quests loaded = activeQuests;
    for (const ActiveQuest& active : loaded) active.quest->OnQuestLoaded();
}

void QuestSystem::SaveQuestData() {
    storageAdapter->SaveQuests(activeQuests);
}

IQuest* QuestSystem::GetQuest(int64_t id) const {
    for (const ActiveQuest& active : activeQuests)
        if (active.id == id) return active.quest.get();
    return nullptr;
}

bool QuestSystem::Contains(const IQuest& quest) const {
    return std::any_of(begin(), end(), [&](const ActiveQuest& active) { return active.quest.get() == &quest; });
}

QuestSystem::Quests::iterator QuestSystem::Find(int64_t id) {
    return std::find_if(activeQuests.begin(), activeQuests.end(),
                        [&](const ActiveQuest& active) { return active.id == id; });
}

}  // namespace game
