#pragma once

#include <deque>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/interface/Sprite.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

// Takes the pictures of the player's cats, each once, and keeps them as files. The house has one.
class CatPortraits : public engine::Component {
public:
    // None without a house.
    static CatPortraits* Instance() { return instance->Get(); }

    // Both anew, in one of the next frames, one cat a frame. Who waits already isn't taken twice.
    void SaveCatImage(const CatRecord& record);
    // How the cat looks now. Whoever can't be shown by a file is taken at once. None without a look.
    static std::shared_ptr<const engine::Sprite> PictureOf(const CatRecord& record, bool thumbnail);

    void OnCreated() override;

private:
    struct Waiting {
        CatRecord cat;
        bool picture = true, thumbnail = true;  // which of them are still to be taken
    };

    engine::Task CaptureWaiting();
    // Whether this one was still to be taken; from now on it isn't.
    bool TakeOver(const CatRecord& record, bool thumbnail);
    static std::optional<engine::Bitmap> Capture(const CustomRuredAttributes& cat, bool thumbnail);

    std::deque<Waiting> imageGenerationQueue;
    engine::TaskHandle imageGenerationRoutine;
    static inline engine::PerRun<engine::Ref<CatPortraits>> instance;
    BOOST_DESCRIBE_CLASS(CatPortraits, (), (), (), ())
};

}  // namespace game
