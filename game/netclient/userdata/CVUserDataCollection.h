#pragma once
// The player's values by their keys: whole numbers, decimal numbers and texts. A key is in one map at most.

#include <cstdint>
#include <map>
#include <string>

#include "engine/data/Fields.h"

namespace game {

enum class ValueTypes { Int, Float, String };
BOOST_DESCRIBE_ENUM(ValueTypes, Int, Float, String)

struct CVUserDataCollection {
    std::map<std::string, int32_t> integers;
    std::map<std::string, float> floats;
    std::map<std::string, std::string> strings;
    static constexpr auto typeName = "Corvane.Networking.UserData.CVUserDataCollection, CVNetShared";

    // The default comes back for a missing key. Whole numbers are also found when they are kept as text.
    int32_t GetInt(const std::string& key, int32_t missing = 0) const;
    float GetFloat(const std::string& key, float missing = 0) const;
    std::string GetString(const std::string& key, const std::string& missing = {}) const;

    // A value of another type that the key had goes away.
    void SetInt(const std::string& key, int32_t value) { Set(key, value); }
    void SetFloat(const std::string& key, float value) { Set(key, value); }
    void SetString(const std::string& key, std::string value) { Set(key, std::move(value)); }
    void Set(const std::string& key, int32_t value);
    void Set(const std::string& key, float value);
    void Set(const std::string& key, std::string value);

    bool HasKey(const std::string& key) const;
    // Whether the key has just this value.
    bool Has(const std::string& key, int32_t value) const;
    bool Has(const std::string& key, float value) const;
    bool Has(const std::string& key, const std::string& value) const;
    void Remove(const std::string& key);
    void Clear() { *this = {}; }
    int TotalPrefs() const { return static_cast<int>(integers.size() + floats.size() + strings.size()); }

    // Calls visit(key, value) for every value: whole numbers, decimal numbers, texts.
    template <class Visit>
    void ForEach(Visit&& visit) const {
        for (const auto& [key, value] : integers) visit(key, value);
        for (const auto& [key, value] : floats) visit(key, value);
        for (const auto& [key, value] : strings) visit(key, value);
    }

    // All values as an XML property list.
    std::string ConvertToPlist() const;
};
BOOST_DESCRIBE_STRUCT(CVUserDataCollection, (), (integers, floats, strings))

}  // namespace game
