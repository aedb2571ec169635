#pragma once

#include <deque>

#include "engine/content/ComponentTypes.h"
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
    // Until then, its file may show it with another hat.
    bool WillTake(const CatRecord& record) const;

    void OnCreated() override;

private:
    engine::Task CaptureWaiting();
    static void Capture(const CustomRuredAttributes& cat);

    std::deque<CatRecord> imageGenerationQueue;
    engine::TaskHandle imageGenerationRoutine;
    static inline engine::PerRun<engine::Ref<CatPortraits>> instance;
    BOOST_DESCRIBE_CLASS(CatPortraits, (), (), (), ())
};

}  // namespace game
