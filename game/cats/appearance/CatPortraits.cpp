#include "game/cats/appearance/CatPortraits.h"

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/paint/Png.h"
#include "game/app/save/DataSteps.h"
#include "game/cats/appearance/CatModels.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatPortraits)

namespace {

constexpr int imageSize = 512;

// The cats of another saved game are to come, and some bear the ids of those that were here. What is missing is taken
// when somebody wants to see it, so it doesn't matter when the game ends. Other pictures have folders of their own.
void RemoveAllPortraits() {
    const DataFolder* files = Engine::Current().files.get();
    if (!files) return;
    std::error_code missing;
    for (const auto& file : std::filesystem::directory_iterator(files->Path(), missing))
        if (file.path().extension() == ".png") std::filesystem::remove(file, missing);
}
[[maybe_unused]] const bool portraitsJoined = StepList<DataGoes>::Join(DataGoes::CatPortraits, RemoveAllPortraits);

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
    // Raised when portraits are to look otherwise: older ones go, and are taken anew when somebody wants to see them.
    constexpr int look = 2;
    constexpr auto lookKey = "CatPortraits_Look";
    PreferenceStore& preferences = Engine::Preferences();
    if (preferences.GetInt(lookKey) == look) return;
    RemoveAllPortraits();
    preferences.SetInt(lookKey, look);
}

void CatPortraits::SaveCatImage(const CatRecord& record) {
    if (!record || WillTake(record)) return;
    CVLog::Log("QUEUEING SAVIE OF CAT IMAGE FOR CAT:" + record->catId, "orange");
    imageGenerationQueue.push_back(record);
    if (imageGenerationRoutine.Running()) return;
    CVLog::Log("NO CAT SAVE COROUTINE EXISTS. START", "orange");
    imageGenerationRoutine = StartTask(CaptureWaiting());
}

bool CatPortraits::WillTake(const CatRecord& record) const {
    return Contains(imageGenerationQueue, record);
}

Task CatPortraits::CaptureWaiting() {
    CVLog::Log("STARTING CAT IMAGE SAVE QUEUE. COUNT:" + std::to_string(imageGenerationQueue.size()), "orange");
    while (!imageGenerationQueue.empty()) {
        co_await NextFrame();
        const CatRecord cat = imageGenerationQueue.front();
        imageGenerationQueue.pop_front();
        Capture(*cat);
    }
}

void CatPortraits::Capture(const CustomRuredAttributes& cat) {
    const std::string path = cat.GetSpriteTexturePath(false), thumbnail = cat.GetSpriteTexturePath(true);
    const auto look = CatModels::LookOf(cat);
    if (!look || path.empty() || !Engine::Current().theatre) return;
    try {
        const Bitmap picture = CatModels::TakePortrait(*look, cat.hatId, imageSize);
        Write(picture, path);
        Write(CatModels::TakeFace(*look, cat.hatId, imageSize / 4), thumbnail);
        CVLog::Log("WROTE CAT IMAGE TO: " + thumbnail, "orange");
        CVLog::LogFormat("COMPLETED SAVING CAT IMAGES{0} .FRAME: {1}", cat.catId, Time::Frame());
        CVLog::LogFormat("DONE WITH CAT{0} .FRAME: {1}", cat.catId, Time::Frame());
    } catch (const std::exception& error) {
        // The others in the queue still want their pictures.
        CVLog::LogError("The portrait of " + cat.catId + " could not be taken: " + error.what());
    }
}

}  // namespace game
