#pragma once

#include <cstdint>
#include <map>
#include <string>

#include <boost/describe.hpp>

namespace backend {

// Values by their keys. A key is in one of the maps at most.
struct PlayerValues {
    std::map<std::string, int32_t> integers;
    std::map<std::string, float> floats;
    std::map<std::string, std::string> strings;

    void Delete(const std::string& key) {
        integers.erase(key);
        floats.erase(key);
        strings.erase(key);
    }
};
BOOST_DESCRIBE_STRUCT(PlayerValues, (), (integers, floats, strings))

}  // namespace backend
