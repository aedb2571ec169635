#pragma once
// Gives the player the special cats that he has bought. Each is his at once, and only once, also when a purchase is
// restored. PlayerKitties offers the same under its own name.

#include <string>

#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RuredItem;

class BoughtCats {
public:
    // The player chooses a room next, or answers the reveal. `source` and `purchaseId` are for reports.
    static void AddZarori(const std::string& source, const std::string& purchaseId);
    static void AddRoza(const std::string& source, const std::string& purchaseId);
    static void AddNosfurratu(const std::string& source, const std::string& purchaseId, bool showUnlockPanel);
    // The cat waits in the collection; Dive says so, unless that is to be left out.
    static void AddZaroriToCollection(const std::string& source, const std::string& purchaseId, bool ignoreDialogues);
    static void AddRozaToCollection(const std::string& source, const std::string& purchaseId, bool ignoreDialogues);
    static void AddNosfurratuToCollection(const std::string& source, const std::string& purchaseId,
                                          bool ignoreDialogues);
    // Rudolph and Zazid Eriv. The furniture of their pack follows what Dive says.
    using AddFurnitureDelegate = engine::Action<>;
    static void AddChristmasCats(const std::string& source, const std::string& purchaseId, bool ignoreDialogues,
                                 AddFurnitureDelegate addFurniture);

    // Adds a cat of the catalogue, and lets the player choose a room for it when he has time. Without one, it waits in
    // the collection.
    static void AddToHouse(const RuredItem* kitty);
    static void AskWhereToLive(const CatRecord& cat);
};

}  // namespace game
