/*
 * Names, lists, writes and reads the numbered picture files. The number in the file name is the
 * only link between a photo and its small copy, and FilenameAsInt decides which files count at
 * all. SetPhotoIndex has to run before the first photo is stored, for it finds the next number
 * from the files. AddPhoto saves under that number and then moves it on.
 */
#include "game/social/photos/PhotoUtils.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/data/NumberText.h"
#include "engine/paint/Png.h"
#include "game/app/util/CVExtensions.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

namespace {

std::string PhotoFileName(int index, PhotoUtils::PhotoType type) {
    // The first slash goes, for a path that begins with one would replace the data folder when
    // joined to it. Photo 12 becomes "Photos/12.png".
    return PhotoUtils::GetTypePath(type).substr(1) + std::to_string(index) + ".png";
}

bool WritePhotoFile(const Bitmap& picture, int index, PhotoUtils::PhotoType type) {
    const DataFolder* files = Engine::Current().files.get();
    const std::vector<uint8_t> png = EncodeOpaquePng(picture);
    return files && files->Write(PhotoFileName(index, type), {reinterpret_cast<const char*>(png.data()), png.size()});
}

}  // namespace

void PhotoUtils::SetPhotoIndex() {
    const Files photos = GetPhotos();
    *photoIndex = photos.empty() ? 0 : FilenameAsInt(photos.back()) + 1;
}

// --- Files

std::string PhotoUtils::GetTypePath(PhotoType type) {
    return type == PhotoType::Photo ? "/Photos/" : "/Thumbnails/";
}

std::filesystem::path PhotoUtils::StoredPath(int index, PhotoType type) {
    const DataFolder* files = Engine::Current().files.get();
    return files ? files->Path() / PhotoFileName(index, type) : std::filesystem::path();
}

PhotoUtils::Files PhotoUtils::GetFiles(PhotoType type) {
    Files files;
    // With an error code, a folder that can't be opened counts as empty instead of throwing.
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(StoredPath(0, type).parent_path(), missing))
        if (FilenameAsInt(entry.path()) >= 0) files.push_back(entry.path());
    // By number, 9 comes before 10; by text it would come after.
    std::ranges::sort(files, {}, FilenameAsInt);
    return files;
}

int PhotoUtils::FilenameAsInt(const std::filesystem::path& file) {
    const std::string name = file.stem();
    const int number = ParseNumber<int>(name).value_or(-1);
    // The number has to spell the name exactly: "7.png" gives 7, but "007.png" and "7.jpg" give
    // -1.
    return file.extension() == ".png" && std::to_string(number) == name ? number : -1;
}

// --- Keeping a photo

bool PhotoUtils::SavePhoto(const Bitmap& photo, bool generateThumbnail, float thumbnailScale) {
    // The small copy comes first: whatever happens in between, no photo is without one.
    const auto small = [&] {
        return CVExtensions::ResizeTexture(photo, CVExtensions::ImageFilterMode::Average, thumbnailScale);
    };
    // A failure here leaves before the photo is begun. If the photo fails later, its copy is
    // removed again.
    if (generateThumbnail && !WritePhotoFile(small(), PhotoIndex(), PhotoType::Thumbnail)) return false;
    if (WritePhotoFile(photo, PhotoIndex(), PhotoType::Photo)) return true;
    std::error_code missing;
    if (generateThumbnail) std::filesystem::remove(StoredPath(PhotoIndex(), PhotoType::Thumbnail), missing);
    return false;
}

bool PhotoUtils::AddPhoto(const Bitmap& photo) {
    if (SavePhoto(photo)) {
        // Only a stored photo uses up its number; after a failure the next try gets the same one.
        ++*photoIndex;
        return true;
    }
    MessagePanel::ShowMessage(
        MessagePanel::MessageType::TitleAndMessage,
        {Translation::Get("Panels/Common/Term/UhOh"), Translation::Get("Panels/TakePhotoPanel/NotStored")});
    return false;
}

// --- Showing many at once

SpriteRef PhotoUtils::SmallPicture(int index) {
    const std::filesystem::path file = StoredPath(index, PhotoType::Thumbnail);
    const std::optional<Bitmap> thumbnail = ReadPng(file);
    if (!thumbnail) return nullptr;
    // With the default scale, a photo 1920 wide has a copy 480 wide, which is shown from 120.
    return std::make_shared<Sprite>(
        file.filename(), CVExtensions::ResizeTexture(*thumbnail, CVExtensions::ImageFilterMode::Average, 0.25f));
}

}  // namespace game
