/*
 * Keeps a short list of names under one preferences key, drops the oldest first, and writes the
 * list back at each Add that the cap lets through. LoadOrCreateHistory has to come first, since it
 * sets the key and the cap that Add needs.
 */
#include "game/quests/QuestTypeHistory.h"

#include <algorithm>

#include "engine/core/Contains.h"
#include "engine/data/JsonText.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"

namespace game {

QuestTypeHistory QuestTypeHistory::LoadOrCreateHistory(const std::string& prefsKey, int numberOfFactories) {
    const std::string text = CVPlayerPrefs::GetString(prefsKey);
    const bool isList = text.find("\"items\"") != text.npos;
    QuestTypeHistory history;
    if (isList) history = engine::TryReadJson<QuestTypeHistory>(text).value_or(history);
    history.prefsKey = prefsKey;
    // One less than there are, so at least one factory stays out of the list: 3 factories leave
    // room for 2 names.
    history.historyCapRestriction = numberOfFactories - 1;
    // Once it was the name of the last one alone.
    if (!isList && !text.empty()) history.Add(text);
    return history;
}

int QuestTypeHistory::MaxQuestHistorySize() const {
    return std::min(historyCapRestriction, PlayerDataManager::Instance().quests.typeHistorySize);
}

void QuestTypeHistory::Add(const std::string& factory) {
    const int most = MaxQuestHistorySize();
    // With a single factory the cap is 0, and without this return the loop below would erase from
    // an empty list.
    if (most <= 0) return;
    while (static_cast<int>(items.size()) >= most) items.erase(items.begin());
    items.push_back(factory);
    CVPlayerPrefs::SetString(prefsKey, engine::WriteJson(*this, engine::JsonForm::Plain));
}

bool QuestTypeHistory::Contains(const std::string& factory) const {
    return engine::Contains(items, factory);
}

}  // namespace game
