/*
 * Keeps values in three maps by type. Each Set erases the key from the other two maps before it
 * writes, which is what holds a key to one map at most. Reading leaves the maps as they are, also
 * for a missing key. The whole can be written as an XML property list: texts first, then decimal
 * numbers, then whole numbers.
 */
#include "game/netclient/userdata/CVUserDataCollection.h"

#include "engine/data/Format.h"
#include "engine/data/NumberText.h"

namespace game {

namespace {

template <class T>
T Find(const std::map<std::string, T>& values, const std::string& key, const T& missing) {
    // Looks the key up with find, since the map's own brackets would add a missing key and can't
    // be used on a const map.
    const auto found = values.find(key);
    return found == values.end() ? missing : found->second;
}

template <class T>
bool Holds(const std::map<std::string, T>& values, const std::string& key, const T& value) {
    const auto found = values.find(key);
    return found != values.end() && found->second == value;
}

std::string XmlText(const std::string& text) {
    std::string safe;
    // One pass over the original letters, so the ampersands that the replacements bring in are not
    // replaced again. Quotes can stay, because the text stands between tags and not in an
    // attribute.
    for (char letter : text) {
        if (letter == '&')
            safe += "&amp;";
        else if (letter == '<')
            safe += "&lt;";
        else if (letter == '>')
            safe += "&gt;";
        else
            safe += letter;
    }
    return safe;
}

template <class T>
std::string PlistEntries(const std::map<std::string, T>& values, std::string_view type) {
    std::string lines;
    // The map walks its keys in sorted order, so the order in which values were set doesn't show
    // in the list.
    for (const auto& [key, value] : values) {
        lines += engine::Format("{0}<key>{1}</key>\n", "\t\t", XmlText(key));
        lines += engine::Format("{0}<{1}>{2}</{1}>\n", "\t\t", type, XmlText(engine::FormatValue(value).Text()));
    }
    return lines;
}

}  // namespace

int32_t CVUserDataCollection::GetInt(const std::string& key, int32_t missing) const {
    if (const auto found = integers.find(key); found != integers.end()) return found->second;
    return engine::ParseNumber<int32_t>(GetString(key)).value_or(missing);
}

float CVUserDataCollection::GetFloat(const std::string& key, float missing) const {
    return Find(floats, key, missing);
}

std::string CVUserDataCollection::GetString(const std::string& key, const std::string& missing) const {
    return Find(strings, key, missing);
}

void CVUserDataCollection::Set(const std::string& key, int32_t value) {
    floats.erase(key);
    strings.erase(key);
    integers[key] = value;
}

void CVUserDataCollection::Set(const std::string& key, float value) {
    integers.erase(key);
    strings.erase(key);
    floats[key] = value;
}

void CVUserDataCollection::Set(const std::string& key, std::string value) {
    // After the whole number 3, setting the text "3" leaves the text alone, and TotalPrefs still
    // counts one.
    integers.erase(key);
    floats.erase(key);
    strings[key] = std::move(value);
}

bool CVUserDataCollection::HasKey(const std::string& key) const {
    return integers.contains(key) || floats.contains(key) || strings.contains(key);
}

// Compares within the type only: for a key that holds the text "5" this is false for 5, though
// GetInt gives 5.
bool CVUserDataCollection::Has(const std::string& key, int32_t value) const {
    return Holds(integers, key, value);
}

bool CVUserDataCollection::Has(const std::string& key, float value) const {
    // The comparison is exact, and NaN equals nothing, not even a NaN that is kept here.
    return Holds(floats, key, value);
}

bool CVUserDataCollection::Has(const std::string& key, const std::string& value) const {
    return Holds(strings, key, value);
}

// The key must be held outside these maps: erasing its entry would destroy a text that the next
// line still reads.
void CVUserDataCollection::Remove(const std::string& key) {
    integers.erase(key);
    floats.erase(key);
    strings.erase(key);
}

std::string CVUserDataCollection::ConvertToPlist() const {
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n"
           "<!DOCTYPE plist PUBLIC \"-//Apple//DTD PLIST 1.0//EN\" "
           "\"http://www.apple.com/DTDs/PropertyList-1.0.dtd\">\n"
           "<plist version=\"1.0\">\n"
           "\t<dict>\n" +
           PlistEntries(strings, "string") + PlistEntries(floats, "float") + PlistEntries(integers, "integer") +
           "\t</dict>\n"
           "</plist>\n";
}

}  // namespace game
