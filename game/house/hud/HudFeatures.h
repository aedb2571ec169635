#pragma once
// What features that are built above the HUD tell it, and do for it. Each fills in its own lines when it starts:
//
//     hudFeatures->catsExploring = [] { return ExplorationManager::Instance()->ExploringCats().size(); };
//
// What nobody has filled in yet stays hidden, or does nothing.

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "engine/data/TimeSpan.h"
#include "game/app/util/Feature.h"

namespace engine {
class SceneObject;
}

namespace game {

class CustomRuredAttributes;

struct HudFeatures {
    // --- Asked a few times a second

    std::function<engine::TimeSpan()> timeToNextVisit;  // until another cat looks in; nothing while none is to come
    std::function<int()> catsExploring;
    std::function<bool()> ownsCards;
    std::function<bool()> treatSelected;    // the next tap on a cat gives it
    std::function<bool()> showsEventCandy;  // an event with a currency of its own is on
    std::function<bool()> islandCompleted;  // the story of the island in the mist
    // Whether a lesson shows something in it, or soon will.
    std::function<bool(const engine::SceneObject& part)> pawPointsInto;

    // The weekly challenge.
    std::function<bool()> challengeEnabled, challengeUnlocked, challengeReady, challengeEntered;

    // --- Asked once

    std::function<bool()> ownsXPDoubler;

    // --- What the buttons do

    std::function<void(int tab)> showCurrencyShop;
    std::function<void()> showChallenge;
    std::function<void()> cancelTreats;
    std::function<void()> candyStoreShown;
    // Begins the story of the island, if it is time for it. False when it is not.
    std::function<bool()> introduceIsland;

    // --- The quest list beside the house

    std::function<void(bool show)> showQuests;
    // Closes what is open of it, and lets it answer no finger.
    std::function<void(bool lock)> lockQuests;
    // Puts away the card of a wish, unless the story holds it. False when none is open.
    std::function<bool()> closeWish;

    // --- Visitors

    std::function<void(const std::shared_ptr<CustomRuredAttributes>&)> showProfile;  // where the player may let it stay
    // Whether there is an advert to see, and who shows it. The action runs once it was seen.
    std::function<bool()> advertReady;
    std::function<void(engine::Action<> seen)> showAdvert;

    // --- What the menu of a cat leads to

    // The map, where this cat is the one to go exploring.
    std::function<void(const std::shared_ptr<CustomRuredAttributes>&)> showMapFor;

    // --- What the hub behind "My stuff" leads to

    std::function<void()> showCatCollection;  // as a book

    // --- All of the player's cats, and those that are still missing

    // Open on this cat; without one, on the last one that he looked at.
    std::function<void(const std::shared_ptr<CustomRuredAttributes>&)> showInventoryCatCollection;
    std::function<void()> showCardGiving;  // the same screen, where cards are given away

    // --- While furniture is placed

    std::function<void()> cancelPurchase, editFurniture;
    std::function<bool()> finishPlacement;   // true when the player may go on where the piece came from
    std::function<bool()> furnishes;         // the player does, and isn't done
    std::function<bool()> placesPurchase;    // not from the inventory
    std::function<bool()> hasMoreFurniture;  // the inventory does, on the shelf from which the last piece came
    std::function<bool()> furnitureLocked;   // the player can't move it now
};
inline engine::PerRun<HudFeatures> hudFeatures;

}  // namespace game
