#pragma once
// A treat on offer: what it does, and packs of it, of which two arrows choose the size.

#include "engine/interface/Label.h"
#include "game/shop/treats/TreatPack.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class MultipliersCell;

class ShopTreatCell : public engine::Component {
public:
    void Configure(const TreatPack& newPack);

    void OnLeftArrowClick();
    void OnRightArrowClick();
    void OnBuy() { pack.Buy(); }

protected:
    engine::Ref<engine::Label> treatName, treatCost, packCount, duration;
    engine::Ref<ManagedImage> packImage;
    engine::Ref<game::MultipliersCell> multipliers;
    BOOST_DESCRIBE_CLASS(ShopTreatCell, (), (OnLeftArrowClick, OnRightArrowClick, OnBuy),
                         (treatName, treatCost, packCount, duration, packImage, multipliers), ())

private:
    TreatPack pack;
};

}  // namespace game
