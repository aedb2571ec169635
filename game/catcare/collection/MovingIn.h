#pragma once
// Lets a cat of the collection move into the house: the player chooses a room and pays, the cat is saved there, and
// then seen. Every screen that offers it does so through here, so that coins, record and room always agree.
//
//     MovingIn::ChooseRoom({.cat = cat, .price = MovingIn::PriceOf(*cat), .onMovedIn = {this, &Screen::OnMovedIn}});

#include "engine/core/Action.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RoomManager;

class MovingIn {
public:
    struct Move {
        CatRecord cat;  // the collection's own record, also of a visitor
        int price = 0;  // in coins
        // The player meets it right now, and knows its name already.
        bool isNew = false;
        std::string onlyRoom;  // the only one that may be chosen; empty for any

        // Exactly one of these runs, once. The cat lives there; no room was chosen, and nothing was paid; or the player
        // wants it in the collection, which is shown if nobody else does something about it.
        engine::Action<RoomManager&> onMovedIn;
        engine::Action<> onCancel;
        engine::Action<> onCollection;
    };

    // Nothing for a special cat, half for one that is the player's already, and the whole price for all others.
    static int PriceOf(const CustomRuredAttributes& cat);

    // Asks the player for a room. Who is short of coins sees the coin shop instead, and the answer is false.
    static bool ChooseRoom(Move move);
    // The player has chosen. Where there are no coins or no place for the cat any more, that counts as no room.
    static void Enter(const Move& move, RoomManager& room);
};

}  // namespace game
