#pragma once

#include <deque>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

// Takes pictures of the player's cats, one a frame at most, and keeps them as files. The house has one.
class CatPortraits : public engine::Component {
public:
    // None without a house.
    static CatPortraits* Instance() { return instance->Get(); }

    // In one of the next frames. Who waits already isn't taken twice.
    void SaveCatImage(const CatRecord& record);
    // That of a cat of the weekly challenge, at once and under another name.
    void SaveAdventureCatImage(const std::string& catId, const std::string& saveId) const;

    // Its file is there now: the id of the cat.
    engine::Event<const std::string&> onPortraitTaken;

    void OnCreated() override;

private:
    void ReplaceOutdated();
    engine::Task CaptureWaiting();
    void Capture(const CustomRuredAttributes& cat, const std::string& saveId, const std::string& hat) const;

    std::deque<CatRecord> imageGenerationQueue;
    engine::TaskHandle imageGenerationRoutine;
    static inline engine::PerRun<engine::Ref<CatPortraits>> instance;
    BOOST_DESCRIBE_CLASS(CatPortraits, (), (), (), ())
};

}  // namespace game
