#pragma once

#include "game/app/adverts/CVAdModule.h"

namespace game {

// Pretends to load and play videos, some of which fail. For tests.
class EditorAdModule : public CVAdModule {
public:
    std::string Name() const override { return "EditorAdModule"; }
    void Configure() override {}
    bool AdAvailable() const override { return adAvailable; }

    float failureChance = 0.2f;

protected:
    void FetchAd() override;
    void ShowAd() override;

private:
    static engine::Task Load(engine::Ref<EditorAdModule> module);
    static engine::Task Play(engine::Ref<EditorAdModule> module);

    bool adAvailable = false;
};

}  // namespace game
