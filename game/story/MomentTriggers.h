#pragma once
// What starts steps and groups of the story. Content names them.

#include "engine/data/Fields.h"

namespace game {

// The main channel tells the introduction, the other one whatever is introduced later.
enum class StoryChannel { Main, AnyTime };

// What a step waits for. Most are cues that features give (StoryCue.h). "Instant" comes by itself when the step before
// it is done, and "NONE" never: such a step ends by what it does when it is prepared.
enum class MomentTriggers {
    Instant,
    RoomRenovated,
    QuestComplete,
    ZoomedToRoom,
    FurniturePlacementStarted,
    FurniturePlaced,
    RuredUseFurniture,
    RuredDropOnFurniture,
    PlayerLevelUp,
    OpenKeepsake,
    ViewKeepsake,
    GoToVisitingCat,
    AddVisitingCatToCollection,
    AddCollectionCatToHouse,
    CameraRotated,
    CameraZoomed,
    RenovatePopupShown,
    RuredMenuShown,
    EnterRuredCam,
    RuredExplorationShown,
    RuredSentExploring,
    ExplorationComplete,
    RoomRenovateStarted,
    AnyTime,
    AddVisitingCatToHouse,
    NotificationsPanelShown,
    AddSpecialCatToHouse,
    RuredRenamed,
    QuestReadyForCollection,
    ReachLevelFour,
    ReachLevelSix,
    NONE,
    GiveTreat,
    FinishTreat,
    AdoptedCat,
    LoopDismissed,
    MI1_Introduction,
    MI2_LureIntro,
    MI3_Exploration,
    MI4_CardRewards,
    MI5_AssignCards,
    MI6_LevelUp,
    H1_Introduction,
    H2_Found,
    Storage,
    KA1_Introduction,
    KA2_Leaderboard,
    KA3_RibbonShop,
    IntroduceTreats,
    RR1_Introduction,
    RR2_TryUnlockRoom,
    RR3_SendExploring,
    RR4_RushExploration,
    RR5_Rewards,
    RR6_ExploreLoop,
    RR7_Renovation,
    RR8_ZoomToRoom,
    RR9_BuyFurniture,
    RR10_PlaceFurniture,
    PlacementComplete
};
// In two parts: one list is too long for the library.
BOOST_DESCRIBE_ENUM_BEGIN(MomentTriggers)
BOOST_DESCRIBE_PP_FOR_EACH(BOOST_DESCRIBE_ENUM_ENTRY, MomentTriggers, Instant, RoomRenovated, QuestComplete,
                           ZoomedToRoom, FurniturePlacementStarted, FurniturePlaced, RuredUseFurniture,
                           RuredDropOnFurniture, PlayerLevelUp, OpenKeepsake, ViewKeepsake, GoToVisitingCat,
                           AddVisitingCatToCollection, AddCollectionCatToHouse, CameraRotated, CameraZoomed,
                           RenovatePopupShown, RuredMenuShown, EnterRuredCam, RuredExplorationShown, RuredSentExploring,
                           ExplorationComplete, RoomRenovateStarted, AnyTime, AddVisitingCatToHouse,
                           NotificationsPanelShown, AddSpecialCatToHouse, RuredRenamed, QuestReadyForCollection,
                           ReachLevelFour, ReachLevelSix, NONE)
BOOST_DESCRIBE_PP_FOR_EACH(BOOST_DESCRIBE_ENUM_ENTRY, MomentTriggers, GiveTreat, FinishTreat, AdoptedCat, LoopDismissed,
                           MI1_Introduction, MI2_LureIntro, MI3_Exploration, MI4_CardRewards, MI5_AssignCards,
                           MI6_LevelUp, H1_Introduction, H2_Found, Storage, KA1_Introduction, KA2_Leaderboard,
                           KA3_RibbonShop, IntroduceTreats, RR1_Introduction, RR2_TryUnlockRoom, RR3_SendExploring,
                           RR4_RushExploration, RR5_Rewards, RR6_ExploreLoop, RR7_Renovation, RR8_ZoomToRoom,
                           RR9_BuyFurniture, RR10_PlaceFurniture, PlacementComplete)
BOOST_DESCRIBE_ENUM_END(MomentTriggers)

// What starts a moment that stands alone. Special events give the cue that is named after them.
enum class AnytimeMomentTriggers {
    NONE,
    Level6,
    FindPersonalityCat,
    FindHardware,
    GiveawayGeneric,
    FullHouse,
    LuckySpin,
    AdditionalSlots,
    MysteryIsland,
    Hats,
    Halloween,
    Candy,
    IntroduceChristmasEvent,
    FoundChallengeItem,
    LeaderboardUpdate,
    AdventureEventEnded,
    IntroduceEaster
};
BOOST_DESCRIBE_ENUM(AnytimeMomentTriggers, NONE, Level6, FindPersonalityCat, FindHardware, GiveawayGeneric, FullHouse,
                    LuckySpin, AdditionalSlots, MysteryIsland, Hats, Halloween, Candy, IntroduceChristmasEvent,
                    FoundChallengeItem, LeaderboardUpdate, AdventureEventEnded, IntroduceEaster)

// What starts a group.
enum class MomentGroupTriggers {
    WelcomeFTU,
    WelcomeFTUPartTwo,
    LuckySpin,
    MysteryIsland,
    IntroduceHats,
    RuredAdventures,
    RoomRenovation
};
BOOST_DESCRIBE_ENUM(MomentGroupTriggers, WelcomeFTU, WelcomeFTUPartTwo, LuckySpin, MysteryIsland, IntroduceHats,
                    RuredAdventures, RoomRenovation)

}  // namespace game
