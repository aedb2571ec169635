#pragma once
// Lets content name a manager's value, as in "PlayerCurrency.Coins". The manager offers it in its .cpp file:
//
//   OFFER_OBSERVABLE(PlayerCurrency, Coins)
//
// and whoever reads the name finds it with Observable<int32_t>::Find("PlayerCurrency.Coins").

#include "game/app/persist/Observable.h"

namespace game {

class ObservableNames {
public:
    // `find` returns the Observable, or none while its owner does not exist.
    static bool Offer(const std::string& owner, const std::string& property, const std::type_info& type,
                      std::function<void*()> find);
    // The Observable of that type and name. Throws std::invalid_argument, with the reason, when there is none.
    static void* Find(const std::string& parameter, const std::type_info& type);
};

template <class T>
Observable<T>& Observable<T>::Find(const std::string& parameter) {
    return *static_cast<Observable*>(ObservableNames::Find(parameter, typeid(Observable)));
}

#define OFFER_OBSERVABLE(Owner, Property)                                                                  \
    [[maybe_unused]] static const bool offered##Owner##Property = ::game::ObservableNames::Offer(          \
        #Owner, #Property, typeid(::game::ObservableOf<decltype(std::declval<Owner&>().Property())>), [] { \
            auto* owner = Owner::Instance();                                                               \
            using Found = ::game::ObservableOf<decltype(owner->Property())>;                               \
            return owner ? static_cast<void*>(static_cast<Found*>(&owner->Property())) : nullptr;          \
        });

}  // namespace game
