#pragma once
// What waiting is worth.

namespace game::Utils {

class Currency {
public:
    // How many gems it costs to skip a wait of so many hours. Nothing is free while any time is left, and from the
    // highest price on all longer waits cost the same.
    static int CalculateGemCost(float hours);

    // The price of an hour within a wait of x hours.
    static float LogarithmicEquation(float x);
};

}  // namespace game::Utils
