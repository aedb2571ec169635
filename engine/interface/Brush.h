#pragma once
// Draws one widget after the other, each where its box stands and as what is around it wants it. Places in the box
// are seen from its upper left corner, with y downwards.

#include "engine/draw/PictureList.h"
#include "engine/draw/Target.h"
#include "engine/interface/Paintings.h"
#include "engine/interface/Surroundings.h"
#include "engine/paint/Theme.h"

namespace engine {

class Box;

class Brush {
public:
    Brush(PictureList& pictures, const Target& target, Paintings& paintings, const Theme& theme)
        : paintings(paintings), theme(theme), pictures(pictures), target(target) {}

    // Turns to a widget of a canvas with that many pixels for each unit. Whether any of it can be seen.
    bool Begin(Box& box, const Surroundings& around, float scale);

    // How many pixels a unit takes: what is painted for it is sharp.
    float Scale() const { return scale; }
    Vector2 Size() const { return size; }  // of the widget's box
    const Surroundings& Around() const { return *around; }

    // Draws what was painted for a part of the box that begins at this corner.
    void Draw(const Painted& painted, Vector2 corner, const Color& tint);
    // Fills a rectangle of the box with a picture.
    void Draw(const Picture& picture, const Rect& where, const Color& tint);
    // Moves all that is drawn from now on for this widget: by a way, turned to the left and grown about a point.
    void Move(Vector2 way, float degrees, float growth, Vector2 about);
    // Hides all of this widget that lies outside of a rectangle of its box.
    void ClipTo(const Rect& part);

    Paintings& paintings;
    const Theme& theme;

private:
    PictureList::Style Style(const Color& tint) const;

    PictureList& pictures;
    const Target& target;
    const Surroundings* around = nullptr;
    float scale = 1;
    Vector2 size{0, 0};
    FlatMatrix place{1};  // from the box to the target, whose y goes down
    Rect clip;
    bool clipped = false;
};

}  // namespace engine
