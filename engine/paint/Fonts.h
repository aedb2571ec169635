#pragma once
// The game's letters, opened once and shared by all texts.

#include <memory>
#include <string>

#include <pango/pangocairo.h>

namespace engine {

// Gives back an object of Pango's when its owner goes.
struct ReleaseObject {
    void operator()(gpointer object) const { g_object_unref(object); }
};
using LayoutPointer = std::unique_ptr<PangoLayout, ReleaseObject>;

class Fonts {
public:
    // The families by name, best first, with commas between; a letter missing in one comes from the next.
    explicit Fonts(const std::string& families);

    // An empty layout with letters of that size in pixels. Its measures hold at every scale.
    LayoutPointer MakeLayout(float size) const { return MakeLayout(families, size); }

    // How far letters of size 1 reach above and below their line.
    float Ascent() const { return ascent; }
    float Descent() const { return descent; }

private:
    LayoutPointer MakeLayout(const std::string& family, float size) const;

    std::unique_ptr<PangoFontMap, ReleaseObject> map;
    std::unique_ptr<PangoContext, ReleaseObject> context;
    std::string families;
    float ascent = 0, descent = 0;
};

}  // namespace engine
