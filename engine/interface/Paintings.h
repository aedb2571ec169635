#pragma once
// Paintings in the hands of the graphics driver. Widgets that look the same share one. Painting takes a while, so when
// much is new at once, some of it comes with the next pictures. Who has waited is not overtaken by what is new in each
// picture, as the numbers of a countdown are.

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <unordered_set>

#include "engine/draw/PictureAtlas.h"
#include "engine/paint/Painting.h"

namespace engine {

struct Painted {
    Picture picture;
    Vector2 corner, size;  // in pixels; the corner as in Painting
};

class Paintings {
public:
    // A new picture of the screen begins, and with it the time to paint for it.
    void BeginPicture();
    // Whether nobody sees yet what is asked for now: it may take more pictures until all is there.
    bool areCovered = false;
    // Whether something has to wait for the next one.
    bool SomeWait() const { return !waiting.empty(); }

    // The painting of that name, which says all that decides on its look. Paints it if nobody has it yet; none if that
    // has to wait.
    std::shared_ptr<const Painted> Get(const std::string& name, const std::function<Painting()>& paint);

    // Lets go of those that nobody has shown for some seconds; a released button soon looks pressed again.
    void ForgetUnused();

private:
    struct Known {
        std::shared_ptr<const Painted> painted;
        double lastShown = 0;
    };

    PictureAtlas atlas;
    std::unordered_map<std::string, Known> all;
    double nextLook = 0;
    std::unordered_set<std::string> waiting, hadToWait;  // for the next picture, and in the last one
    double secondsForNew = 0, secondsForPatient = 0;     // painted for this picture
};

}  // namespace engine
