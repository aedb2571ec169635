#pragma once
// A card that tells how far a saved game has come, so that the player can choose between two.

#include "engine/content/References.h"
#include "engine/core/Action.h"
#include "engine/interface/Label.h"
#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

class DataSummaryDisplay : public engine::Component {
public:
    // `source` says where it is kept: "Local" or "Remote". `onChosen` follows the card's button.
    void Show(const std::string& source, const CVUserDataCollection& data, engine::Action<> onChosen);

    void Choose() { onChosen(); }

protected:
    engine::Ref<engine::Label> title, level, coins, gems, cats, lastSaved;

    BOOST_DESCRIBE_CLASS(DataSummaryDisplay, (), (Choose), (title, level, coins, gems, cats, lastSaved), ())

private:
    engine::Action<> onChosen;
};

}  // namespace game
