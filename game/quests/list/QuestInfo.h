#pragma once
// A line about a cat that was handed over for a quest: how long it is still away.

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class QuestInfo : public engine::Component {
public:
    void Configure(const CatRecord& cat, const std::string& info);

    void OnFrame() override;

protected:
    engine::Ref<engine::Label> timeRemaining, description;

    BOOST_DESCRIBE_CLASS(QuestInfo, (), (), (timeRemaining, description), ())

private:
    CatRecord kitty;
};

}  // namespace game
