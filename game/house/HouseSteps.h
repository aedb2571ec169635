#pragma once
// What features do while the house loads, in this order. Each joins with StepList<...>::Join from its own file.

#include "game/app/util/StepList.h"

namespace game {

// While the scene starts, before the rooms show what may be done with them.
enum class HouseLoad { Decorations, FreeSpin, Lures, Treats, Cats, VisitingQuestCats, NewMarks };

// Right after that.
enum class HouseLoaded { ProfileCat };

// Once a scene, when all of this was done for the first time.
enum class HouseStarted { GiftBoxes, Map, CodePresents, LastMeetings };

// At the end of the frame, before the house begins to run.
enum class HousePostLoad { YardRewards, VerifyCollection, SaveCats, CatCounts, SleepingCats };

}  // namespace game
