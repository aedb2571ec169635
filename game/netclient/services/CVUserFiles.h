#pragma once
// Small files that players keep with the back end, for themselves or for others. What was fetched stays on the device
// until the file changes.

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "engine/paint/Bitmap.h"
#include "game/netclient/identity/CVUser.h"
#include "game/netclient/services/ServiceCall.h"

namespace game {

struct CVUserFileItem {
    int32_t size = 0;
    std::string name;
    engine::DateTime uploadDate;
    std::optional<CVIdentifier> owner;
};
BOOST_DESCRIBE_STRUCT(CVUserFileItem, (), (size, name, uploadDate, owner))

// Files of players on this device, by owner and name, each with the date of its upload.
class CVUserFileCache {
public:
    CVUserFileCache();

    void ClearCache();
    void ClearCache(const CVIdentifier& filesForUser);
    void ClearCache(const CVUserFileItem& fileItem);

    // The upload that is kept, in milliseconds since 1970; -1 for none.
    int64_t GetCacheVersion(const CVUserFileItem& fileItem) const;
    std::optional<std::string> Read(const CVUserFileItem& fileItem) const;
    // False when the disk did not take it. A name that would lead out of the folder is never kept.
    bool Write(const CVUserFileItem& fileItem, std::string_view bytes);

private:
    static std::string CachePath(const CVUserFileItem& fileItem);
    void Forget(const std::string& path);
    void WriteTable() const;

    std::map<std::string, int64_t> cacheTable;
};

class CVUserFiles {
public:
    enum class UploadMode { ReplaceExisting, ErrorIfExists };
    using FileListDelegate = engine::Action<const std::optional<std::vector<CVUserFileItem>>&>;
    using DataDownloadDelegate = engine::Action<const std::optional<std::string>&>;
    using TextureDownloadDelegate = engine::Action<const std::optional<engine::Bitmap>&>;

    static CVUserFileCache& Cache();

    // --- Each returns the number of its request, or -1 when there was nothing to send

    static int UploadData(const std::string& data, const std::string& filename, UploadMode mode, bool isPrivate,
                          SuccessFailDelegate callback);
    static int DownloadData(const CVUserFileItem& fileItem, DataDownloadDelegate callback);
    // The newest one, past the device's copy.
    static int DownloadData(const std::optional<CVIdentifier>& userIdentifier, const std::string& filename,
                            DataDownloadDelegate callback);
    // The same for pictures: PNG or JPEG.
    static int DownloadTexture(const CVUserFileItem& fileItem, TextureDownloadDelegate callback);
    static int DownloadTexture(const std::optional<CVIdentifier>& userIdentifier, const std::string& filename,
                               TextureDownloadDelegate callback);

    static void GetUserFiles(const std::vector<CVIdentifier>& users, FileListDelegate callback);
    static void DeleteUserFile(const CVUserFileItem& file, SuccessFailDelegate callback);
    static void DeleteUserFiles(const std::vector<CVUserFileItem>& files, SuccessFailDelegate callback);
};
BOOST_DESCRIBE_ENUM(CVUserFiles::UploadMode, ReplaceExisting, ErrorIfExists)

}  // namespace game
