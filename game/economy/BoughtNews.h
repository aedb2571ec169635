#pragma once
// What purchases have brought, and the player hasn't heard of yet. It is noted among his values, so it comes and goes
// with the goods, and he hears of each once, first noted, first told, whatever happens before his hands are free:
//
//     BoughtNews::Note(BoughtNews::Kind::FurnitureInStorage, {item.ItemId()});
//
// Whoever gives such things also tells of them:
//
//     const bool storageIsTold = BoughtNews::Join(BoughtNews::Kind::FurnitureInStorage, SayWhereItIs);

#include <functional>
#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

class BoughtNews {
public:
    enum class Kind {
        Thanks,  // for a product
        RoomForCat,
        NewCat,
        CatsInAlbum,
        NewFurniture,
        RoomForFurniture,
        FurnitureInStorage
    };
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Thanks, RoomForCat, NewCat, CatsInAlbum, NewFurniture, RoomForFurniture,
                               FurnitureInStorage)

    // Of what it is about.
    using Ids = std::vector<std::string>;

    // Returns true, so that a static value can hold the call.
    static bool Join(Kind kind, std::function<void(const Ids&)> tell);

    static void Note(Kind kind, const Ids& ids);
    // At once, whatever he does, if he hasn't heard of it yet.
    static void TellNow(Kind kind, const Ids& ids);

    // --- When values without the goods have taken the place of the player's

    // For as long as the object lives, something is given to him again. It is news only if he was still to hear of it.
    class Again {
    public:
        Again();
        ~Again();
        Again(const Again&) = delete;
    };
    // All of it was given again.
    static void Settle();
};

}  // namespace game
