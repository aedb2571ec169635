/*
 * Copies the parts of a small model into a larger one, as often as its use asks for. AddUsedModel
 * settles the finish and colours of a part once, then places each copy and adds its mirror
 * pictures. The results are ordinary parts of the large model, so that one can be used in another
 * in the same way.
 */
#include "engine/draw/model/Composition.h"

#include <boost/algorithm/string/finder.hpp>
#include <boost/algorithm/string/iter_find.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/model/Skeleton.h"

namespace engine {

namespace {

// What a colour of the small model is called in the one that uses it.
void Rename(std::string& color, const UsedModel& use, const ModelLook& small) {
    // The use is asked before the small model, and the first meaning found is final: if the use
    // turns a into b and the small model b into c, a becomes b.
    for (const auto& meanings : {use.colors, small.colors}) {
        auto meaning = meanings.find(color);
        if (meaning == meanings.end()) continue;
        color = meaning->second;
        return;
    }
}

PartLook Mirrored(PartLook part, int axis) {
    part.at[axis] = -part.at[axis];
    // A mirror across z turns round what rotates about x and y, and leaves z alone.
    part.turn = axis == 0 ? MirrorTurn(part.turn) : Vector3(-part.turn.x, -part.turn.y, part.turn.z);
    part.within = MirrorPlace(part.within, axis);
    return part;
}

}  // namespace

std::vector<std::string> JoinedNames(const std::string& name) {
    std::vector<std::string> names;
    return boost::iter_split(names, name, boost::first_finder(" + "));
}

Matrix LookPlace(const Vector3& at, const Vector3& turn) {
    return glm::translate(Matrix(1), at) * glm::mat4_cast(ToWorldTurn(MirrorTurn(turn)));
}

Matrix MirrorPlace(const Matrix& place, int axis) {
    Matrix mirror(1);
    // The left mirror moves things to the other side, so a move by (2, 1, 0) becomes (-2, 1, 0).
    // The right one keeps the shape from being turned inside out.
    mirror[axis][axis] = -1;
    return mirror * place * mirror;
}

void AddUsedModel(ModelLook& to, const UsedModel& use, const ModelLook& small, const Vector3& size) {
    int count = use.count;
    Vector3 step = use.step;
    // The count follows from the size here: 3 metres with one every 0.8 make 3.75, so 4 gaps, 5
    // copies and a step of 0.25. That step is a share of the size, and becomes 0.75 metres below
    // only if `grows` names the axis.
    if (use.every > 0) {
        const int axis = use.grows == "z" ? 2 : 0;
        const float gaps = std::max(1.f, std::round(size[axis] / use.every));
        count = static_cast<int>(gaps) + 1;
        step[axis] = 1 / gaps;
    }
    for (PartLook part : small.parts) {
        if (part.finish.empty()) part.finish = small.finish;
        Rename(part.color, use, small);
        for (PatternLook& pattern : part.patterns) Rename(pattern.ColorName(), use, small);
        for (int i = 0; i < count; i++) {
            Vector3 at = use.at + static_cast<float>(i) * step;
            for (int axis = 0; axis < 3; axis++) {
                if (use.grows.find("xyz"[axis]) != std::string::npos) at[axis] *= size[axis];
            }
            PartLook placed = part;
            // Read from the right: the place the part already has in the small model, then scale,
            // turn and move.
            placed.within = LookPlace(at, use.turn + static_cast<float>(i) * use.turnStep) *
                            glm::scale(Matrix(1), use.scale) * part.within;
            to.parts.push_back(placed);
            bool onX = use.mirror.find('x') != std::string::npos, onZ = use.mirror.find('z') != std::string::npos;
            if (onX) to.parts.push_back(Mirrored(placed, 0));
            if (onZ) to.parts.push_back(Mirrored(placed, 2));
            // With both mirrors, each copy stands in four places.
            if (onX && onZ) to.parts.push_back(Mirrored(Mirrored(placed, 0), 2));
        }
    }
    to.spot |= small.spot;
    to.sheet |= small.sheet;
    to.wall |= small.wall;
}

}  // namespace engine
