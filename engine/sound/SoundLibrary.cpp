/*
 * Loads instruments, then clips, then banks, because each later kind refers to an earlier one by
 * name. Clips keep pointers to their instruments, and the clip names in a bank become pointers
 * through the current library. A fault found on the way ends the constructor with an exception, so
 * no half-read library is left behind.
 */
#include "engine/sound/SoundLibrary.h"

#include <filesystem>
#include <set>
#include <stdexcept>

#include "engine/content/ContentCheck.h"
#include "engine/content/EarlierFile.h"
#include "engine/content/Templates.h"

namespace engine {
namespace {

SoundLibrary* currentLibrary = nullptr;

// The JSON files of a folder, in the order of their names.
std::set<std::filesystem::path> FilesIn(const std::string& folder) {
    // A directory is listed in no fixed order; the set sorts it, so that the files are read in the
    // same order each time.
    std::set<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".json") files.insert(entry.path());
    return files;
}

template <class Map>
auto* Find(Map& map, std::string_view name) {
    // The pointer handed out stays good while the entry exists, as a std::map doesn't move its
    // entries.
    auto found = map.find(std::string(name));
    return found == map.end() ? nullptr : &found->second;
}

const bool soundsKnown = ContentCheck::Add("sounds", [] {
    // The temporary library reads everything and is gone at the end of this statement; its
    // destructor then clears currentLibrary.
    if (!currentLibrary) SoundLibrary(Templates::ContentFolder() + "/sounds");
});

}  // namespace

SoundLibrary::SoundLibrary(const std::string& folder) {
    const std::shared_ptr<const ContentFile> file = OpenContentFile(folder + "/instruments.json");
    ReadValue(file->json, instruments, Place(*file));
    for (const auto& path : FilesIn(folder + "/clips")) ReadClips(path);

    currentLibrary = this;  // the banks name clips
    try {
        for (const auto& path : FilesIn(folder + "/banks")) {
            const std::shared_ptr<const ContentFile> bank = OpenContentFile(path);
            ReadValue(bank->json, banks[path.stem()], Place(*bank));
        }
    } catch (...) {
        // No destructor runs for an object whose constructor throws, so the pointer to it must be
        // cleared here.
        currentLibrary = nullptr;
        throw;
    }
}

SoundLibrary::~SoundLibrary() {
    if (currentLibrary == this) currentLibrary = nullptr;
}

SoundLibrary& SoundLibrary::Current() {
    if (!currentLibrary) throw std::logic_error("There is no sound library");
    return *currentLibrary;
}

SoundClip* SoundLibrary::FindClip(std::string_view name) {
    return Find(clips, name);
}

SoundBank* SoundLibrary::FindBank(std::string_view name) {
    return Find(banks, name);
}

void SoundLibrary::ReadClips(const std::string& path) {
    const std::shared_ptr<const ContentFile> read = OpenContentFile(path);
    const ContentFile& file = *read;
    std::map<std::string, SoundRecipe> recipes;
    ReadValue(file.json, recipes, Place(file));
    for (auto& [name, recipe] : recipes) {
        Place top(file), place = top.Field(name);
        const Json& text = file.json[name];
        for (size_t i = 0; i < recipe.layers.size(); ++i) {
            SoundLayer& layer = recipe.layers[i];
            layer.playedOn = Find(instruments, layer.instrument);
            if (!layer.playedOn) place.Fail(text["layers"][i], "there is no instrument \"" + layer.instrument + "\"");
            if (layer.start < 0) place.Fail(text["layers"][i], "starts before the sound does");
        }
        // For a sound that doesn't loop, Length() divides by the logarithm of this volume, which
        // is 0 at 1. At 0.5 it counts ceil(6.64) = 7 returns until the echo is below 0.01.
        if (recipe.echo.volume >= 1) place.Fail(text["echo"], "an echo must be fainter than the sound");
        // MakeSound wraps with i % length, so there must be at least one sample. Length() may ask
        // playedOn, which the loop above has set.
        if (recipe.Length() * samplesPerSecond < 1) place.Fail(text, "has no notes");
        if (!clips.try_emplace(name, name, std::move(recipe)).second)
            place.Fail(text, "another file has a sound of this name");
    }
}

void ReadValue(const Json& json, SoundClip*& out, const Place& place) {
    out = nullptr;
    if (json.is_null()) return;
    std::string name;
    ReadValue(json, name, place);
    out = SoundLibrary::Current().FindClip(name);
    if (!out) place.Fail(json, "there is no sound \"" + name + "\"");
}

Json WriteValue(const SoundClip* clip, JsonForm) {
    return clip ? Json(clip->Name()) : Json();
}

}  // namespace engine
