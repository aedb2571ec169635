#include "engine/content/ContentCheck.h"

#include <map>
#include <set>

#include "engine/content/EarlierFile.h"
#include "engine/content/NameChecks.h"
#include "engine/content/Templates.h"
#include "engine/core/World.h"

namespace engine {

namespace {

using Readers = std::map<std::string, std::function<void()>>;
Readers& KnownReaders() {
    static Readers readers;
    return readers;
}

// That of the file itself, or of the nearest folder around it; none for a template.
const Readers::value_type* ReaderOf(std::string path) {
    for (;;) {
        const auto found = KnownReaders().find(path);
        if (found != KnownReaders().end()) return &*found;
        const size_t slash = path.rfind('/');
        if (slash == path.npos) return nullptr;
        path.resize(slash);
    }
}

void Check(const Readers::value_type& known) {
    const auto& [path, reader] = known;
    reader();
    if (!Templates::Exists(path)) return;  // it reads a folder
    const ContentFile& file = Templates::File(path);
    NameChecks::Ask(path, file.json, Place(file));
}

void CheckTemplate(const std::string& path) {
    Templates::MakeInactive(path).Destroy();
}

// A number that changes with any file.
size_t Fingerprint() {
    std::string all;
    for (const std::string& path : Templates::In("")) {
        const EarlierFile& file = EarlierFile::Get(path, Templates::ContentFolder() + "/" + path + ".json");
        all += path + ' ' + std::to_string(file.Fingerprint()) + '\n';
    }
    return std::hash<std::string>()(all);
}

}  // namespace

bool ContentCheck::Add(std::string path, std::function<void()> reader) {
    return KnownReaders().emplace(std::move(path), std::move(reader)).second;
}

void ContentCheck::ReadAll() {
    // Tests take turns with the game's content and with some of their own.
    static std::set<size_t> passed;
    const size_t content = remembers ? Fingerprint() : 0;
    if (remembers && passed.contains(content)) return;
    const NameChecks names;
    for (const auto& known : KnownReaders()) Check(known);
    for (const std::string& path : Templates::In(""))
        if (!ReaderOf(path)) CheckTemplate(path);
    World::Current().RemoveDestroyed();
    if (remembers) passed.insert(content);
}

void ContentCheck::Read(const std::string& path) {
    const NameChecks names;
    const Readers::value_type* known = ReaderOf(path);
    known ? Check(*known) : CheckTemplate(path);
}

}  // namespace engine
