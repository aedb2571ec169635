#pragma once
// Takes the player from the house to that of a friend. All friends live in the same one, which content/friends lays
// out.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"

namespace game {

class FriendHouseLoader : public engine::Component {
public:
    static constexpr const char* friendHouse = "FriendHouse";  // the scene

    // None outside the house.
    static FriendHouseLoader* Instance() { return instance->Get(); }

    void LoadFriendData(const std::string& facebookID);
    // All is known: goes there.
    void LoadDataComplete();

    void OnCreated() override { *instance = this; }

    BOOST_DESCRIBE_CLASS(FriendHouseLoader, (), (), (), ())

private:
    engine::Task Load();

    engine::TaskHandle loading;
    static inline engine::PerRun<engine::Ref<FriendHouseLoader>> instance;
};

}  // namespace game
