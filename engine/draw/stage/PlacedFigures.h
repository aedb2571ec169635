#pragma once
// What is remembered about figures from picture to picture: their surfaces with the soft shade that lies on them,
// and the colours that they wear.

#include <map>
#include <memory>
#include <optional>
#include <set>

#include "engine/draw/stage/Clothes.h"
#include "engine/draw/stage/ModelBuffers.h"
#include "engine/draw/stage/SoftShade.h"
#include "engine/draw/stage/Stage.h"

namespace engine {

class PlacedFigures {
public:
    explicit PlacedFigures(const Light& light) : shade(light) {}

    // How much of what is new a picture shows.
    enum class Pace {
        patient,  // all, with its shade
        hurried,  // all; some of its shade comes with the next pictures
        covered   // some, since nobody sees it yet
    };

    // Notices what came, went or moved since the last picture of this stage. A further picture of the same moment, such
    // as a photo, says nothing about what has come to rest.
    void Notice(const Stage::Figures& figures, Pace pace, bool isSameMoment);

    // The surface of a figure as it is drawn at a distance; another one whenever its shade changes. Finding that takes
    // a while, so when many are asked for at once, some look as they did before, as from another distance, or have none
    // for a few pictures more. Who has waited is not overtaken by those beside a thing that never rests. None if the
    // figure itself has to wait.
    std::shared_ptr<const PlacedSurface> SurfaceOf(const std::shared_ptr<const Figure>& figure, Distance distance,
                                                   const Stage::Figures& among);
    // Whether some do so in this picture.
    bool SomeWait() const { return someWait; }

    // Other ones whenever its colours change.
    std::shared_ptr<const Clothes> ClothesOf(const std::shared_ptr<const Figure>& figure);

    // The space of a figure that cannot bend.
    Bounds BoundsOf(const Figure& figure) { return shade.BoundsOf(figure); }
    // The surface of such a figure, as rays meet it.
    std::shared_ptr<const TriangleTree> TreeOf(const Figure& figure) { return shade.TreeOf(figure.model); }

private:
    // Whose shade falls on a figure: those that rest, and itself. What is on its way would leave its shade where it was
    // for a moment.
    Stage::Figures AroundIt(const std::shared_ptr<const Figure>& figure, const Stage::Figures& among);

    // Goes on looking for the shade of a surface. Returns whether it is found.
    bool FindShade(const std::shared_ptr<const Figure>& figure, size_t level, const Stage::Figures& among);

    struct Entry {
        std::shared_ptr<const Model> model;
        std::array<std::shared_ptr<const PlacedSurface>, 3> surfaces;  // by distance
        std::array<bool, 3> shadeIsOld{true, true, true};
        std::array<std::optional<SoftShade::Search>, 3> searches;
        bool hasWaited = false;

        std::shared_ptr<const PlacedSurface> Ready(size_t level) const;

        // Where it stood in the last picture, and where when it last came to rest.
        std::optional<Matrix> lastPlace, restPlace;
        Bounds restSpace;
        bool wasLeftOut = false;  // of shade that was found while it was on its way

        std::optional<Colors> chosen;
        std::shared_ptr<const Clothes> clothes;
    };

    // Where a thing came to rest, and from where it has gone, the shade changes.
    void NoticeRest(const Figure& figure, Entry& entry, bool isSameMoment, std::vector<Bounds>& changed);

    SoftShade shade;
    std::set<std::shared_ptr<const ModelMesh>> meshes;  // of all that found their shade while others waited
    bool someWait = false;
    Pace pace = Pace::patient;
    int newcomers = 0;  // that may still come into this picture
    // How many may still find their shade for this picture, and of those that have waited.
    int pointsToShade = 0, patientPoints = 0;
    std::map<std::weak_ptr<const Figure>, Entry, std::owner_less<>> entries;
    std::map<std::weak_ptr<const Model>, std::array<std::weak_ptr<const ModelBuffers>, 3>, std::owner_less<>> buffers;
};

}  // namespace engine
