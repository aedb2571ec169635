#include "game/cats/appearance/CatPortraits.h"

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/paint/Png.h"
#include "game/app/save/DataSteps.h"
#include "game/cats/appearance/CatModels.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatPortraits)

namespace {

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
    constexpr int look = 3;
    constexpr auto lookKey = "CatPortraits_Look";
    PreferenceStore& preferences = Engine::Preferences();
    if (preferences.GetInt(lookKey) == look) return;
    RemoveAllPortraits();
    preferences.SetInt(lookKey, look);
}

void CatPortraits::SaveCatImage(const CatRecord& record) {
    if (!record) return;
    const auto known = std::ranges::find(imageGenerationQueue, record, &Waiting::cat);
    if (known != imageGenerationQueue.end()) {
        *known = {record};
        return;
    }
    CVLog::Log("QUEUEING SAVIE OF CAT IMAGE FOR CAT:" + record->catId, "orange");
    imageGenerationQueue.push_back({record});
    if (imageGenerationRoutine.Running()) return;
    CVLog::Log("NO CAT SAVE COROUTINE EXISTS. START", "orange");
    imageGenerationRoutine = StartTask(CaptureWaiting());
}

std::shared_ptr<const Sprite> CatPortraits::PictureOf(const CatRecord& record, bool thumbnail) {
    // Until it is taken, a file may show the cat with another hat.
    const bool isOld = Instance() && Instance()->TakeOver(record, thumbnail);
    const std::filesystem::path path = record->GetSpriteTexturePath(thumbnail);
    if (SpriteRef kept = isOld ? nullptr : SpriteManager::CreateSprite(path)) return kept;
    std::optional<Bitmap> taken = Capture(*record, thumbnail);
    return taken ? std::make_shared<Sprite>(path.filename(), std::move(*taken)) : nullptr;
}

bool CatPortraits::TakeOver(const CatRecord& record, bool thumbnail) {
    const auto waiting = std::ranges::find(imageGenerationQueue, record, &Waiting::cat);
    return waiting != imageGenerationQueue.end() &&
           std::exchange(thumbnail ? waiting->thumbnail : waiting->picture, false);
}

Task CatPortraits::CaptureWaiting() {
    CVLog::Log("STARTING CAT IMAGE SAVE QUEUE. COUNT:" + std::to_string(imageGenerationQueue.size()), "orange");
    while (!imageGenerationQueue.empty()) {
        co_await NextFrame();
        const Waiting next = imageGenerationQueue.front();
        imageGenerationQueue.pop_front();
        if (next.picture) Capture(*next.cat, inFull);
        if (next.thumbnail) Capture(*next.cat, asThumbnail);
        CVLog::LogFormat("DONE WITH CAT{0} .FRAME: {1}", next.cat->catId, Time::Frame());
    }
}

std::optional<Bitmap> CatPortraits::Capture(const CustomRuredAttributes& cat, bool thumbnail) {
    const std::string path = cat.GetSpriteTexturePath(thumbnail);
    const auto look = CatModels::LookOf(cat);
    if (!look || path.empty() || !Engine::Current().theatre) return std::nullopt;
    constexpr int imageSize = 512;
    std::optional<Bitmap> picture;
    try {
        picture = thumbnail ? CatModels::TakeFace(*look, cat.hatId, imageSize / 4)
                            : CatModels::TakePortrait(*look, cat.hatId, imageSize);
        if (!Instance()) return picture;  // a friend's cats may have the ids of the player's
        Write(*picture, path);
        CVLog::Log("WROTE CAT IMAGE TO: " + path, "orange");
    } catch (const std::exception& error) {
        // The others in the queue still want their pictures.
        CVLog::LogError("The portrait of " + cat.catId + " could not be taken: " + error.what());
    }
    return picture;
}

}  // namespace game
