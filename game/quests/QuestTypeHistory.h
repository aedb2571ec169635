#pragma once
// Which factories made the last quests of a class, so that the same wish doesn't come again at once.

#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

class QuestTypeHistory {
public:
    // What is stored under a key. It never names all of the factories.
    static QuestTypeHistory LoadOrCreateHistory(const std::string& prefsKey, int numberOfFactories);

    void Add(const std::string& factory);
    bool Contains(const std::string& factory) const;

    BOOST_DESCRIBE_CLASS(QuestTypeHistory, (), (), (), (items))

private:
    int MaxQuestHistorySize() const;

    std::vector<std::string> items;  // names of factories, the oldest first
    std::string prefsKey;
    int historyCapRestriction = 0;
};

}  // namespace game
