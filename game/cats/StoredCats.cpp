#include "game/cats/StoredCats.h"

#include "engine/core/PerRun.h"
#include "engine/data/PlainJson.h"
#include "game/app/persist/JsonHelper.h"

namespace game {

namespace {

const std::string collectionKey = "PlayerKitties_Collection";
const std::string countKey = "PlayerKitties_CollectionCount";
// Set when a run could not read the collection, and where its text goes when the next one can't either.
const std::string failedKey = "PlayerKitties_CollectionFailed";
const std::string asideKey = "PlayerKitties_Collection_Unreadable";

// Whether that mark is this run's own.
engine::PerRun<bool> failedInThisRun;

// Without a list, the text is of another kind.
struct CollectionText {
    std::optional<std::vector<CatRecord>> Items;
};
BOOST_DESCRIBE_STRUCT(CollectionText, (), (Items))

}  // namespace

bool StoredCats::Exist() {
    return CVPlayerPrefs::HasKey(collectionKey);
}

int StoredCats::Count(int unknown) {
    return CVPlayerPrefs::GetInt(countKey, unknown);
}

std::optional<std::vector<CatRecord>> StoredCats::Read() {
    std::optional<std::vector<CatRecord>> cats = CVPlayerPrefs::GetJsonObject<CollectionText>(collectionKey).Items;
    if (cats && CVPlayerPrefs::GetBool(failedKey)) CVPlayerPrefs::SetBool(failedKey, false);
    return cats;
}

void StoredCats::Write(const std::vector<CatRecord>& cats) {
    CVPlayerPrefs::SetInt(countKey, static_cast<int>(cats.size()));
    WriteList(collectionKey, cats);
}

bool StoredCats::GiveUp() {
    const bool failedBefore = CVPlayerPrefs::GetBool(failedKey) && !*failedInThisRun;
    *failedInThisRun = true;
    CVPlayerPrefs::SetBool(failedKey, !failedBefore);
    if (failedBefore) CVPlayerPrefs::SetString(asideKey, CVPlayerPrefs::GetString(collectionKey));
    return failedBefore;
}

std::vector<CatRecord> StoredCats::ReadList(const std::string& key) {
    return JsonHelper::FromCVNetJson<CatRecord>(key);
}

void StoredCats::WriteList(const std::string& key, const std::vector<CatRecord>& cats) {
    // The text that JsonHelper would write, sooner: some players have hundreds of cats.
    const JsonHelper::Wrapper<CatRecord> items{cats};
    CVPlayerPrefs::SetString(key, JsonHelper::CompressString(engine::PlainJson::Text(items)));
}

}  // namespace game
