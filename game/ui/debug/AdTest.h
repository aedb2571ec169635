#pragma once
// Shows whether a video could be played now, and plays one.

#include "engine/interface/Skin.h"

namespace game {

class AdTest : public engine::Component {
public:
    void ShowAd();
    void Test();

    void OnFrame() override;

protected:
    engine::Ref<engine::Skin> available;

    BOOST_DESCRIBE_CLASS(AdTest, (), (ShowAd, Test), (available), ())
};

}  // namespace game
