#pragma once

#include "engine/data/Fields.h"

namespace game {

// Who can speak to the player: the cats of the house, the people of the town, and guests of the seasons. Content has
// their names, as do the paths of pictures and texts.
enum class DialogueCharacters {
    Dive,
    Custard,
    Vivad,
    Taco,
    TamsinVellacourt,
    PercyHolloway,
    CommodoreSpindle,
    DesmondTeacup,
    LulaFennimore,
    HaraldBrineholm,
    NoraQuillfeather,
    EmirRoastwell,
    ProvostWhitcombe,
    TessAldridge,
    ClementineHartwell,
    SayoKurobane,
    BeatriceLoxley,
    TobyTrundle,
    HelenaWinthrop,
    BarnabyBramble,
    GretaHalvorsen,
    RenKaneshiro,
    EzraMarzipan,
    Nosfurratu,
    SantaPaws,
    Snowy
};
BOOST_DESCRIBE_ENUM(DialogueCharacters, Dive, Custard, Vivad, Taco, TamsinVellacourt, PercyHolloway, CommodoreSpindle,
                    DesmondTeacup, LulaFennimore, HaraldBrineholm, NoraQuillfeather, EmirRoastwell, ProvostWhitcombe,
                    TessAldridge, ClementineHartwell, SayoKurobane, BeatriceLoxley, TobyTrundle, HelenaWinthrop,
                    BarnabyBramble, GretaHalvorsen, RenKaneshiro, EzraMarzipan, Nosfurratu, SantaPaws, Snowy)

}  // namespace game
