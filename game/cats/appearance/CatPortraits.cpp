#include "game/cats/appearance/CatPortraits.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/paint/Png.h"
#include "game/app/save/DataSteps.h"
#include "game/app/util/CVExtensions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatModels.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatPortraits)

namespace {

constexpr int imageSize = 512;

// The cats of another saved game have come, and some bear the ids of those that were here.
PerRun<bool> needsImageRegen;
[[maybe_unused]] const bool portraitsJoined =
    StepList<DataCame>::Join(DataCame::CatPortraits, [] { *needsImageRegen = true; });

// All at once or not at all: a portrait that was cut off would never be taken again.
void Write(const Bitmap& picture, const std::filesystem::path& path) {
    std::filesystem::path unfinished = path;
    unfinished += ".new";
    WritePng(picture, unfinished);
    std::filesystem::rename(unfinished, path);
}

}  // namespace

void CatPortraits::OnCreated() {
    *instance = this;
    PlayerKitties::Instance()->onCollectionLoaded.Add(this, &CatPortraits::ReplaceOutdated);
}

void CatPortraits::ReplaceOutdated() {
    if (!std::exchange(*needsImageRegen, false)) return;
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection())
        if (RuredManager::IsSpriteCreatedFromTexture(cat.get())) SaveCatImage(cat);
}

void CatPortraits::SaveCatImage(const CatRecord& record) {
    if (!record || std::ranges::find(imageGenerationQueue, record) != imageGenerationQueue.end()) return;
    CVLog::Log("QUEUEING SAVIE OF CAT IMAGE FOR CAT:" + record->catId, "orange");
    imageGenerationQueue.push_back(record);
    if (imageGenerationRoutine.Running()) return;
    CVLog::Log("NO CAT SAVE COROUTINE EXISTS. START", "orange");
    imageGenerationRoutine = StartTask(CaptureWaiting());
}

Task CatPortraits::CaptureWaiting() {
    CVLog::Log("STARTING CAT IMAGE SAVE QUEUE. COUNT:" + std::to_string(imageGenerationQueue.size()), "orange");
    while (!imageGenerationQueue.empty()) {
        co_await NextFrame();
        const CatRecord cat = imageGenerationQueue.front();
        imageGenerationQueue.pop_front();
        if (RuredManager::IsAdventuresRured(cat->catId))
            SaveAdventureCatImage(cat->catId, cat->catId);
        else
            Capture(*cat, cat->catId, cat->hatId);
    }
}

void CatPortraits::SaveAdventureCatImage(const std::string& catId, const std::string& saveId) const {
    const RuredManager* catalogue = RuredManager::Instance();
    if (const RuredItem* item = catalogue ? catalogue->GetRuredItem(catId) : nullptr)
        Capture(*item->Attributes(), saveId, "");
}

void CatPortraits::Capture(const CustomRuredAttributes& cat, const std::string& saveId, const std::string& hat) const {
    CustomRuredAttributes named = cat;
    named.catId = saveId;
    const std::string path = named.GetSpriteTexturePath(false), thumbnail = named.GetSpriteTexturePath(true);
    const auto look = CatModels::LookOf(cat);
    if (!look || path.empty() || !Engine::Current().theatre) return;
    try {
        const Bitmap picture = CatModels::TakePortrait(*look, hat, imageSize);
        Write(picture, path);
        Write(CVExtensions::ResizeTexture(picture, CVExtensions::ImageFilterMode::Average, 0.25f), thumbnail);
        CVLog::Log("WROTE CAT IMAGE TO: " + thumbnail, "orange");
        CVLog::LogFormat("COMPLETED SAVING CAT IMAGES{0} .FRAME: {1}", saveId, Time::Frame());
    } catch (const std::exception& error) {
        // The others in the queue still want their pictures.
        return CVLog::LogError("The portrait of " + saveId + " could not be taken: " + error.what());
    }
    onPortraitTaken(saveId);
}

}  // namespace game
