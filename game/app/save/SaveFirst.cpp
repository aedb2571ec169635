#include "game/app/save/SaveFirst.h"

#include "game/netclient/userdata/CVUserData.h"

namespace game {

namespace {

// Hears how the next save ends.
struct SaveEnd : engine::Referable {
    SaveEnd() { CVUserData::onServerSaveComplete->Add(this, &SaveEnd::Note); }
    void Note(bool success) { saved = success; }

    std::optional<bool> saved;
};

bool StoreIsIdle() {
    return CVUserData::CurrentState() == CVUserData::State::Idle;
}

}  // namespace

engine::Task SaveFirst(SuccessFailDelegate then) {
    co_await engine::Until(StoreIsIdle);
    const SaveEnd end;
    CVUserData::SaveToServer(false);
    // Where nobody may save, it is idle at once.
    co_await engine::Until([&end] { return end.saved || StoreIsIdle(); });
    then(end.saved.value_or(false));
}

}  // namespace game
