/*
 * Uploads, downloads, lists and deletes players' files through the "userfiles" service. Arguments
 * are checked before anything is sent, and a refused call reports through the log and mostly
 * through its callback too. Downloads by file item go through the device's cache, which is keyed
 * by upload date; downloads by user and name go straight to Fetch. Pictures take the same two
 * paths, with a decoder wrapped around the callback. Contents travel as Base64 text inside JSON.
 */
#include "game/netclient/services/CVUserFiles.h"

#include <glib.h>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/data/Base64.h"
#include "engine/data/Format.h"
#include "engine/paint/Jpeg.h"
#include "engine/paint/Png.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace game {

namespace {

// Empty until Cache() is first called, because the constructor of the cache already reads the
// preferences.
engine::PerRun<std::optional<CVUserFileCache>> fileCache;

enum class FileAccessMode { Private, Public };
BOOST_DESCRIBE_ENUM(FileAccessMode, Private, Public)

struct CVRequestUserFilesUpload : CVRequestBody {
    std::string fileName, base64Data;
    CVUserFiles::UploadMode uploadMode;
    FileAccessMode fileMode;
    static constexpr auto typeName = "Corvane.Networking.UserFiles.CVRequestUserFilesUpload, CVNetShared";
};
// Boost.Describe knows just the members listed here, so a new field has to be added to this line
// as well as to the struct.
BOOST_DESCRIBE_STRUCT(CVRequestUserFilesUpload, (CVRequestBody), (fileName, base64Data, uploadMode, fileMode))

struct CVRequestUserFileDownload : CVRequestBody {
    CVIdentifier fileOwnerIdentifier;
    std::string filename;
    // Fetch doesn't set this, so its requests go out with -1, the same number that GetCacheVersion
    // gives for a file that isn't kept.
    int64_t localCachedVersion = -1;
    static constexpr auto typeName = "Corvane.Networking.UserFiles.CVRequestUserFileDownload, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestUserFileDownload, (CVRequestBody), (fileOwnerIdentifier, filename, localCachedVersion))

struct CVRequestUserFilesDelete : CVRequestBody {
    engine::WireArray<std::string> filenames;
    static constexpr auto typeName = "Corvane.Networking.UserFiles.CVRequestUserFilesDelete, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestUserFilesDelete, (CVRequestBody), (filenames))

struct CVRequestUserFilesList : CVRequestBody {
    engine::WireArray<CVIdentifier> fileOwnerIdentifiers;
    static constexpr auto typeName = "Corvane.Networking.UserFiles.CVRequestUserFilesList, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestUserFilesList, (CVRequestBody), (fileOwnerIdentifiers))

struct CVUserFileListResponse {
    std::vector<CVUserFileItem> files;
};
BOOST_DESCRIBE_STRUCT(CVUserFileListResponse, (), (files))

struct CVUserFileDownloadResponse {
    std::string base64Data;
    engine::DateTime uploadDate;
};
BOOST_DESCRIBE_STRUCT(CVUserFileDownloadResponse, (), (base64Data, uploadDate))

ServiceCall FileCall(const ServiceCall::Place& place = ServiceCall::Place::current()) {
    // As a default argument, current() is evaluated where FileCall is called, so the log names
    // that method. Place must be passed on here, or each error would seem to come from FileCall
    // itself.
    return ServiceCall("userfiles", CVNetLogSettings::UserFiles(), place);
}

// Whether a name has nothing but letters and numbers of any language, hyphens and underscores.
bool IsPlainName(const std::string& name) {
    // This must come before the loop, since g_utf8_next_char trusts the lead byte of each
    // character. With a length given, the check also refuses a null byte inside the name, so the
    // loop can't stop before its end.
    if (!g_utf8_validate(name.data(), gssize(name.size()), nullptr)) return false;
    for (const char* at = name.c_str(); *at; at = g_utf8_next_char(at))
        if (*at != '_' && *at != '-' && !g_unichar_isalnum(g_utf8_get_char(at))) return false;
    // "Größe_2" gets here, while "save.dat" fails at its dot. An empty name gets here too, which
    // is why ProblemWith tests for that first.
    return true;
}

// Why a file can't be sent as it is; empty when it can.
std::string ProblemWith(const std::string& data, const std::string& filename) {
    // The first problem found is the one reported. The limit is for the raw bytes, and a file of
    // just that size still passes; Base64 then makes 4 characters of every 3 bytes, so 3000 bytes
    // travel as 4000.
    const size_t most = CVNetSettings::Instance().MaxUploadSizeBytes();
    if (!CVUserID::CurrentUser()) return "Cannot upload whilst CVUserID.CurrentUser is null.";
    if (data.empty()) return "Cannot upload null or empty data, if you want to remove data use DeleteUserFile instead.";
    if (data.size() > most)
        return engine::Format("Maximum data size of {0} bytes exceeded, unable to upload.", int64_t(most));
    if (filename.empty()) return "Filename cannot be null or empty.";
    return IsPlainName(filename) ? "" : "Filename can only contain letters, numbers, hyphens and underscores";
}

// Fetches a file and hands on its bytes and the date of its upload.
int Fetch(const CVIdentifier& owner, const std::string& filename, CVUserFiles::DataDownloadDelegate callback,
          const ServiceCall::Place& place = ServiceCall::Place::current()) {
    const ServiceCall call = FileCall(place);
    // Ask gives none after an error, which Send has logged, and for JSON that can't be read, which
    // stays out of the log because no text for it is passed.
    return call.Ask<CVUserFileDownloadResponse>(
        CVRequestUserFileDownload{{}, owner, filename},
        "Error downloading file: ", [call, callback](const std::optional<CVUserFileDownloadResponse>& response) {
            if (!response) return callback(std::nullopt);
            const auto bytes = engine::Base64::Decode(response->base64Data);
            // Base64 that can't be decoded is logged and reaches the caller as none, just like a
            // failed request.
            if (!bytes) call.Log("Failed to get texture from response.");
            callback(bytes);
        });
}

// Makes a picture of what arrives.
CVUserFiles::DataDownloadDelegate AsPicture(CVUserFiles::TextureDownloadDelegate callback, const ServiceCall& call) {
    // An empty callback has to stay empty: wrapped in the lambda below it would look like a real
    // one, and DownloadData's check for a missing callback would no longer see it.
    if (!callback) return {};
    return [call, callback](const std::optional<std::string>& data) {
        if (!data) return callback(std::nullopt);
        // Only a view of the text's bytes, valid as long as data is, so both decoders have to run
        // within this call.
        const std::span bytes(reinterpret_cast<const uint8_t*>(data->data()), data->size());
        std::optional<engine::Bitmap> picture = engine::DecodePng(bytes);
        // The content decides about the format, not the file's name, which can't have an extension
        // when it was uploaded from here.
        if (!picture) picture = engine::DecodeJpeg(bytes);
        if (!picture) call.Log("Failed to get texture from response.");
        callback(picture);
    };
}

}  // namespace

CVUserFileCache& CVUserFiles::Cache() {
    // The first star reaches the optional, the second the cache inside it. Later calls return the
    // same object, so its table in memory is shared by all methods here.
    return *fileCache ? **fileCache : fileCache->emplace();
}

int CVUserFiles::UploadData(const std::string& data, const std::string& filename, UploadMode mode, bool isPrivate,
                            SuccessFailDelegate callback) {
    const ServiceCall call = FileCall();
    // A refused upload calls back before this method returns, so callers must be ready for that.
    if (const std::string problem = ProblemWith(data, filename); !problem.empty()) {
        call.Log(problem);
        callback(false);
        return -1;
    }
    const FileAccessMode access = isPrivate ? FileAccessMode::Private : FileAccessMode::Public;
    return call.Send(
        CVRequestUserFilesUpload{{}, filename, engine::Base64::Encode(data), mode, access},
        "Error uploading data: ", [callback](const CVNet::Response& response) { callback(!response.IsError()); });
}

int CVUserFiles::DownloadData(const CVUserFileItem& fileItem, DataDownloadDelegate callback) {
    const ServiceCall call = FileCall();
    // These checks also guard the code below, which reads the owner without asking again.
    const char* problem = fileItem.name.empty() ? "Filename cannot be null or empty."
                          : !fileItem.owner     ? "Target file has no owner listed."
                          : !callback           ? "Must specify callback method."
                                                : nullptr;
    if (problem) {
        call.Log(problem);
        callback(std::nullopt);
        return -1;
    }
    // The item's date decides. With 1700000000000 in the table and in the item, the kept copy is
    // used; after a new upload the item's date differs and the file is fetched. A file that isn't
    // in the table has version -1.
    if (Cache().GetCacheVersion(fileItem) == fileItem.uploadDate.UnixMilliseconds()) {
        engine::Log::Info("Attempting to load from cache.");
        const std::optional<std::string> kept = Cache().Read(fileItem);
        // An empty copy counts as lost and is fetched again, as UploadData never sends empty data.
        // A hit also returns -1, since no request was made, so -1 alone doesn't mean failure.
        if (kept && !kept->empty()) {
            callback(kept);
            return -1;
        }
        call.Log("Failed to load from cache, attempting download.");
    }
    // Stores the bytes before handing them on, under the date of the item that was asked for. If
    // the disk refuses them, that is just logged and the caller still gets the file. The item is
    // copied, as the caller's may be gone by then.
    const auto keep = [call, fileItem, callback](const std::optional<std::string>& bytes) {
        if (bytes && !Cache().Write(fileItem, *bytes)) call.Log("Failed to get texture from response.");
        callback(bytes);
    };
    return Fetch(*fileItem.owner, fileItem.name, keep);
}

int CVUserFiles::DownloadData(const std::optional<CVIdentifier>& userIdentifier, const std::string& filename,
                              DataDownloadDelegate callback) {
    const char* problem = filename.empty()  ? "Filename cannot be null or empty."
                          : !userIdentifier ? "UserIdentifier cannot be null."
                          : !callback       ? "Must specify callback method."
                                            : nullptr;
    // The identifier is read only after the checks have passed. Without an upload date there is
    // nothing to compare with a kept copy, so the cache is neither read nor written here.
    if (!problem) return Fetch(*userIdentifier, filename, std::move(callback));
    FileCall().Log(problem);
    callback(std::nullopt);
    return -1;
}

int CVUserFiles::DownloadTexture(const CVUserFileItem& fileItem, TextureDownloadDelegate callback) {
    // FileCall is called here so that a picture that can't be decoded is logged under this method.
    return DownloadData(fileItem, AsPicture(std::move(callback), FileCall()));
}

int CVUserFiles::DownloadTexture(const std::optional<CVIdentifier>& userIdentifier, const std::string& filename,
                                 TextureDownloadDelegate callback) {
    return DownloadData(userIdentifier, filename, AsPicture(std::move(callback), FileCall()));
}

void CVUserFiles::GetUserFiles(const std::vector<CVIdentifier>& users, FileListDelegate callback) {
    const ServiceCall call = FileCall();
    if (users.empty()) {
        call.Log("Must specify at least one user identifier.");
        return callback(std::nullopt);
    }
    if (!callback) return call.Log("Must specify a callback method.");
    call.Ask<CVUserFileListResponse>(
        CVRequestUserFilesList{{}, engine::WireArray<CVIdentifier>(users.begin(), users.end())},
        "Error obtaining list: ", [callback](const std::optional<CVUserFileListResponse>& response) {
            // None means that the request failed or its answer was unreadable; a user without
            // files can still give an empty list.
            callback(response ? std::optional(response->files) : std::nullopt);
        });
}

void CVUserFiles::DeleteUserFile(const CVUserFileItem& file, SuccessFailDelegate callback) {
    DeleteUserFiles({file}, std::move(callback));
}

void CVUserFiles::DeleteUserFiles(const std::vector<CVUserFileItem>& files, SuccessFailDelegate callback) {
    const ServiceCall call = FileCall();
    if (!CVUserID::CurrentUser()) {
        call.Log("Cannot delete whilst CVUserID.CurrentUser is null.");
        return callback(false);
    }
    engine::WireArray<std::string> names;
    for (const CVUserFileItem& file : files) {
        // The kept copy goes before the back end has agreed. If the deletion then fails, the next
        // download just fetches the file again.
        Cache().ClearCache(file);
        // Only names are sent, not the owners in the items.
        names.push_back(file.name);
    }
    call.Tell(CVRequestUserFilesDelete{{}, names}, "Error deleting file: ", std::move(callback));
}

}  // namespace game
