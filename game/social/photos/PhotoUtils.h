#pragma once
// Where the player's photos are: files in two folders, one for the photos and one for their small copies. A photo and
// its copy bear the same number. The files are all there is to know; no value keeps count of them.

#include <filesystem>
#include <vector>

#include "engine/core/PerRun.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class PhotoUtils {
public:
    enum class PhotoType { Photo, Thumbnail };
    using Files = std::vector<std::filesystem::path>;

    // The number that the next photo gets.
    static int PhotoIndex() { return *photoIndex; }
    // Finds it anew: one more than the highest, so that no photo is lost where others were deleted by hand.
    static void SetPhotoIndex();

    // --- Files

    // "/Photos/" or "/Thumbnails/"
    static std::string GetTypePath(PhotoType type);
    // Where the photo of that number is, or would be.
    static std::filesystem::path StoredPath(int index, PhotoType type);
    // In the order of their numbers.
    static Files GetFiles(PhotoType type);
    static Files GetPhotos() { return GetFiles(PhotoType::Photo); }
    static Files GetThumbnails() { return GetFiles(PhotoType::Thumbnail); }
    // The number in a file's name; -1 for one that isn't a photo's.
    static int FilenameAsInt(const std::filesystem::path& file);

    // --- Keeping a photo

    // Stores it under the next number, without taking that. False when the device can't hold it: then nothing of it
    // stays, and all others are as they were.
    static bool SavePhoto(const engine::Bitmap& photo, bool generateThumbnail = true, float thumbnailScale = 0.25f);
    // Stores it as the next one. Tells the player if that fails.
    static bool AddPhoto(const engine::Bitmap& photo);

    // --- Showing many at once

    // The small copy, made smaller once more to save memory; none where it is missing.
    static SpriteRef SmallPicture(int index);

private:
    static inline engine::PerRun<int> photoIndex;
};

}  // namespace game
