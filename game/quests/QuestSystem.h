#pragma once
// The registry of active quests, each under an id. It knows nothing of what they are about.
//
//     QuestSystem quests(std::make_unique<JsonQuestStorage>("Quests"), 2, true);
//     quests.StartQuest(quest, 0);

#include <memory>
#include <vector>

#include "engine/core/Event.h"
#include "game/quests/IQuest.h"

namespace game {

class QuestSystem {
public:
    struct ActiveQuest {
        int64_t id = 0;
        std::shared_ptr<IQuest> quest;
    };
    using Quests = std::vector<ActiveQuest>;  // in the order in which they came

    // Where they are while the game isn't running.
    class IStorageAdapter {
    public:
        virtual ~IStorageAdapter() = default;
        virtual void SaveQuests(const Quests& quests) = 0;
        virtual Quests LoadQuests() = 0;
    };

    static constexpr int unlimited = -1;
    static constexpr int64_t anyId = -1;  // none, as an answer

    // Throws std::invalid_argument without a storage.
    QuestSystem(std::unique_ptr<IStorageAdapter> storageAdapter, int maxActiveQuests, bool loadImmediate);

    // Each comes after the quest's own method. The id of one that ended is free by then.
    engine::Event<int64_t, IQuest&> onQuestStarted;
    engine::Event<int64_t, IQuest&, bool> onQuestEnded;  // and whether it was completed

    const int MaxActiveQuests;
    int CurrentActive() const { return static_cast<int>(activeQuests.size()); }

    // In place of the quest that has this id; without an id, under the current time. The id, or none where the registry
    // is full.
    int64_t StartQuest(std::shared_ptr<IQuest> quest, int64_t id = anyId);
    void CompleteQuest(int64_t id) { RemoveQuest(id, true); }
    void CompleteQuest(const IQuest& quest);
    void RemoveQuest(int64_t id, bool wasComplete = false);

    // Nothing saves by itself.
    void LoadQuestData();
    void SaveQuestData();

    // None for a free id.
    IQuest* GetQuest(int64_t id) const;
    bool Contains(const IQuest& quest) const;
    Quests::const_iterator begin() const { return activeQuests.begin(); }
    Quests::const_iterator end() const { return activeQuests.end(); }

    // A quest may end in the middle of its own work, so it stays in memory until this is called.
    void ForgetEnded() { ended.clear(); }

private:
    Quests::iterator Find(int64_t id);

    Quests activeQuests, ended;
    std::unique_ptr<IStorageAdapter> storageAdapter;
};

}  // namespace game
