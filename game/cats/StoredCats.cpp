#include "game/cats/StoredCats.h"

#include "engine/core/PerRun.h"
#include "engine/data/PlainJson.h"
#include "game/app/persist/JsonHelper.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

namespace {

const std::string collectionKey = "PlayerKitties_Collection";
const std::string countKey = "PlayerKitties_CollectionCount";
// Set when a run could not read the collection, and where its text goes when the next one can't either. There it goes
// at once when only some cats can't be read.
const std::string failedKey = "PlayerKitties_CollectionFailed";
const std::string asideKey = "PlayerKitties_Collection_Unreadable";

// Whether that mark is this run's own.
engine::PerRun<bool> failedInThisRun;

// As long as it lives, all cats are as a newer version of the game knows them: placed in rooms that this one doesn't
// have, and on levels beyond the last one here.
class AsElsewhere {
public:
    explicit AsElsewhere(const std::vector<CatRecord>& cats) : cats(cats) { Change(true); }
    ~AsElsewhere() { Change(false); }
    AsElsewhere(const AsElsewhere&) = delete;

private:
    void Change(bool placed) const {
        for (const CatRecord& cat : cats) {
            if (!cat) continue;
            if (cat->livesElsewhere) cat->placed = placed;
            if (!cat->grownElsewhere) continue;
            std::swap(cat->level, cat->grownElsewhere->level);
            std::swap(cat->levelXP, cat->grownElsewhere->levelXP);
        }
    }

    const std::vector<CatRecord>& cats;
};

}  // namespace

bool StoredCats::Exist() {
    return CVPlayerPrefs::HasKey(collectionKey);
}

int StoredCats::Count(int unknown) {
    return CVPlayerPrefs::GetInt(countKey, unknown);
}

void StoredCats::CorrectCount(int found) {
    const ByItself nobodyDidThis;
    CVPlayerPrefs::SetInt(countKey, found);
}

std::optional<std::vector<CatRecord>> StoredCats::Read() {
    const std::string text = CVPlayerPrefs::GetString(collectionKey);
    std::vector<CatRecord> cats;
    try {
        const KeptList<CatRecord> list(JsonHelper::DecompressIfPossible(text));
        for (size_t i = 0; i < list.Size(); ++i) cats.push_back(list.At(i).value_or(nullptr));
        if (!list.IsWhole()) CVPlayerPrefs::SetString(asideKey, text);
    } catch (const engine::DataError&) {
        return std::nullopt;
    }
    if (CVPlayerPrefs::GetBool(failedKey)) CVPlayerPrefs::SetBool(failedKey, false);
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
    const AsElsewhere knownThere(cats);
    // The text that JsonHelper would write, sooner: some players have hundreds of cats.
    const JsonHelper::Wrapper<CatRecord> items{cats};
    CVPlayerPrefs::SetString(key, JsonHelper::CompressString(engine::PlainJson::Text(items)));
}

}  // namespace game
