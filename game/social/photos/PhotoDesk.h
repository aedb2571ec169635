#pragma once
// Lays a photo, 4 wide for 3 high, beside the stickers for it. They keep their room, and get what a wide screen has to
// spare; the photo lies last, on top.

#include "engine/interface/Arrangement.h"

namespace game {

class PhotoDesk : public engine::Arrangement {
public:
    engine::Vector2 WantedSize(const std::vector<engine::Box*>&, float) const override { return {0, 0}; }
    void Place(const std::vector<engine::Box*>& boxes, engine::Vector2 size) const override;

protected:
    float widestPhoto = 720, leastSide = 428, gap = 24;

    BOOST_DESCRIBE_CLASS(PhotoDesk, (), (), (widestPhoto, leastSide, gap), ())
};

}  // namespace game
