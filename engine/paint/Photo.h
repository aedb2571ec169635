#pragma once
// A picture that nobody drew: a model of content/looks is photographed for it. All photos are taken by one camera, so
// that they look like one family; they get a white rim and a soft shadow, as stickers have.

#include <string>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

struct Photo {
    std::string model, coat;
    std::string pose;             // for a model with a skeleton
    float above = 18, left = 22;  // where the camera stands, in degrees

    static constexpr auto required = {"model"};
};
BOOST_DESCRIBE_STRUCT(Photo, (), (model, coat, pose, above, left))

// Content may give the model's name alone.
inline void ReadValue(const Json& json, Photo& out, const Place& place) {
    if (json.is_string())
        ReadValue(json, out.model, place);
    else
        ReadValue<Photo>(json, out, place);
}

}  // namespace engine
