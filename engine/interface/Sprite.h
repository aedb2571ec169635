#pragma once
// What an image shows: a picture of the theme by its name, painted as large as it is needed, or one that came to be
// while the game runs, such as a photo. Images share it; it goes with the last of them.

#include <functional>
#include <memory>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "engine/draw/Picture.h"
#include "engine/paint/Bitmap.h"

namespace engine {

class Sprite {
public:
    // The theme's picture of that name; none when there is none.
    static std::shared_ptr<const Sprite> Find(const std::string& name);

    Sprite(std::string name, Bitmap bitmap) : name(std::move(name)), bitmap(std::move(bitmap)) {}
    // What the graphics driver holds already, such as the view of a camera.
    Sprite(std::string name, Picture picture) : name(std::move(name)), picture(std::move(picture)) {}
    // One that is painted when it is seen first. It fills its box.
    Sprite(std::string name, std::function<Bitmap()> paint) : name(std::move(name)), paint(std::move(paint)) {}

    const std::string& Name() const { return name; }
    bool IsPainted() const { return !bitmap && !picture && !paint; }

    // The pixels of one that was made of them.
    const Bitmap* Pixels() const { return bitmap ? &*bitmap : nullptr; }
    // The same for drawing.
    const Picture& Shown() const;

private:
    explicit Sprite(std::string name) : name(std::move(name)) {}

    std::string name;
    std::optional<Bitmap> bitmap;
    std::function<Bitmap()> paint;
    mutable std::optional<Picture> picture;
};

// Content names a picture of the theme.
void ReadValue(const Json& json, std::shared_ptr<const Sprite>& out, const Place& place);
Json WriteValue(const std::shared_ptr<const Sprite>& value, JsonForm form);

}  // namespace engine
