#pragma once
// Shows a number that a manager offers, such as "PlayerCurrency.Coins", and counts on when it changes. What flies there
// as a reward counts from the moment in which the first of it arrives.

#include "engine/interface/Label.h"
#include "game/app/persist/Observable.h"

namespace game {

class CountingLabel : public engine::Component {
public:
    void OnEnabled() override;
    void OnFirstFrame() override;

protected:
    std::string value;
    engine::Ref<engine::Box> landing;  // where rewards arrive

    BOOST_DESCRIBE_CLASS(CountingLabel, (), (), (value, landing), (shown))

private:
    void OnChanged();
    engine::Task CountOn();
    void Show(int32_t number);

    Observable<int32_t>* number = nullptr;
    int32_t shown = 0;
    engine::TaskHandle counting;
};

}  // namespace game
