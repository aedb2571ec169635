#pragma once
// Dive explains the map, place by place, until the player sends a cat to one of them.

#include "game/story/moments/MapLesson.h"

namespace game {

class StoryMomentExploreFromMap : public MapLesson {
public:
    static constexpr auto typeName = "StoryMomentExploreFromMap";

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string targetRoomName;  // its id; the first cat there that isn't one of the story's
    std::string location;
    Pages firstDialogueComponents, secondDialogueComponents, thirdDialogueComponents;
    BOOST_DESCRIBE_CLASS(StoryMomentExploreFromMap, (MapLesson), (),
                         (targetRoomName, location, firstDialogueComponents, secondDialogueComponents,
                          thirdDialogueComponents),
                         ())

private:
    // Says it after a while, with the names of cat and place.
    void SayLater(float delay, const Pages& pages, void (StoryMomentExploreFromMap::*whenRead)());
    engine::Task SpeakAfter(float delay, Pages pages, engine::Action<> whenRead);

    void PointAtMap();
    void OnCard(bool shown) override;
    void ShowPlace();
    void LetVisit();
    void OpenCard() const;

    CatRecord targetCat;
    engine::TaskHandle speaking;
};

}  // namespace game
