#include "tests/journey/Passion.h"

#include <algorithm>
#include <stdexcept>

namespace journey {

const std::vector<Passion>& Passions() {
    static const std::vector<Passion> all = {
        // Until nothing fits any more, or the money is gone. The store begins with the cheapest piece of each kind.
        {"furnishing",
         {"FurniturePurchasePopup/BuyButton", "StorePanel/Frame/Screen/Room/Preview/Buttons/MainButton",
          "StorePanel/Frame/Screen/Room/Category/SubCategories/", "StorePanel/Frame/Screen/CategoryButtons/Furniture",
          "MainButtonPanel/Shop"}},
        // Cats wait in the album.
        {"solitude", {"Buttons/CollectionButton", "Buttons/Yes", "SwapButton", "Viewpoint"}},
        {"renovating", {"RenovateButton", "PurchaseBG", "RushButton", "UnlockedImage"}},
        // Every coin, for whatever it is.
        {"shopping",
         {"BuyButton", "Buttons/MainButton", "StorePanel/Frame/Screen/Room/Category/", "CategoryButtons/",
          "MainButtonPanel/Shop"}},
    };
    return all;
}

const Passion& FindPassion(const std::string& name) {
    const auto found = std::ranges::find(Passions(), name, &Passion::name);
    if (found == Passions().end()) throw std::runtime_error("nobody has a passion for " + name);
    return *found;
}

}  // namespace journey
