#include "backend/ServerContent.h"

#include "engine/data/Content.h"
#include "engine/data/ReadValue.h"

namespace backend {

namespace {

template <class T>
T ReadFile(const std::string& path) {
    const engine::ContentFile file = engine::ReadContentFile(path);
    T content{};
    ReadValue(file.json, content, engine::Place(file));
    return content;
}

}  // namespace

ServerContent ServerContent::Read(const std::string& folder) {
    return {.configuration = ReadFile<Configuration>(folder + "/config.json"),
            .challenge = ReadFile<WeeklyChallenge>(folder + "/challenge.json"),
            .codes = ReadFile<std::map<std::string, ContentCode>>(folder + "/codes.json")};
}

}  // namespace backend
