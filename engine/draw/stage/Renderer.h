#pragma once
// Draws a stage as it is seen through a view, in the light of the house.

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/draw/EdgeSmoother.h"
#include "engine/draw/Shader.h"
#include "engine/draw/SmoothTarget.h"
#include "engine/draw/stage/KeptPicture.h"
#include "engine/draw/stage/PassingShadows.h"
#include "engine/draw/stage/PlacedFigures.h"
#include "engine/draw/stage/Sight.h"

namespace engine {

class Renderer {
public:
    // Edges are smooth with 4 samples a pixel. With none they stay rough, which is quicker.
    explicit Renderer(const Light& light, int samples = 0);

    // Fills the target with what is seen.
    enum class Edges { smooth, rough };
    void Draw(const Stage& stage, const View& view, const Target& target, Edges edges = Edges::smooth);
    // The same with rough edges for a picture that is too large to be held at once. Hands it over strip by strip, the
    // highest first; the last one may reach below the picture. Who makes one pixel of several needs no finer shadows.
    void DrawStrips(const Stage& stage, const View& view, int width, int height, int rows,
                    const std::function<void(const Bitmap& strip)>& take, int pixelsForEach = 1);
    // The same for a picture that is kept: draws only what no longer looks as it did.
    void Draw(const Stage& stage, const View& view, KeptPicture& picture);
    // Draws all that a kept picture shows once more, without its backdrop. Should anybody ever see a difference,
    // something has been overlooked.
    void DrawAgain(KeptPicture& picture);

    // While the game runs, much that is new at once gets its details bit by bit. Otherwise all are there in the first
    // picture, however long that takes.
    bool hurries = false;
    // While nobody sees the picture yet, the things themselves come bit by bit, too, and it is drawn strip by strip.
    bool isCovered = false;
    // Whether pictures show the moment of the last one once more, as photos do: then nothing has come to rest since.
    bool staysInMoment = false;
    // Whether the next picture of the same will show more.
    bool ShowsMoreNextTime() const { return placed.SomeWait() || leavesUndrawn; }

    // The surface of a figure that cannot bend, as rays meet it in its own space.
    std::shared_ptr<const TriangleTree> TreeOf(const Figure& figure) { return placed.TreeOf(figure); }

private:
    // Looks at the stage, and gets everything ready to draw the parts that have changed.
    PixelParts Look(Sight& sight, const Stage& stage, const View& view, const Target& target);
    // What all shaders know of the picture from now on.
    void SetValues(const PictureValues& now);
    void DrawShadows(Sight& sight);
    void DrawParts(KeptPicture& picture, const PixelParts& now);
    // What rests there comes from the backdrop.
    void DrawOnBackdrop(KeptPicture& picture, const std::vector<PixelPart>& parts);
    void DrawParts(const Sight& sight, const Target& target, const std::vector<PixelPart>& parts, Edges edges);
    // On the target that is bound. It may hold only a strip of the picture, below so many rows that are skipped.
    enum class Which { all, resting, restingInShade, moving };  // the last two go on top of what is there
    void DrawParts(const Sight& sight, const std::vector<PixelPart>& parts, Which which = Which::all, int skipped = 0);
    static bool IsOf(Which which, const SeenFigure& seen);
    void DrawAll(std::vector<const SeenFigure*> figures);

    void DrawShadows(const Sight::Figures& casters);
    void DrawSurface(const SeenFigure& seen);
    void DrawFaded(const SeenFigure& seen);
    void DrawSpot(const SeenFigure& seen);
    void DrawOutline(const SeenFigure& seen);

    // Its colours, as far as they are left.
    Clothes Pale(const SeenFigure& seen) const;
    // From each joint of a figure to the part of the picture that is drawn now.
    std::vector<Matrix> ToPart(const SeenFigure& seen) const;

    // The program of that name, with its switches on, ready for the points of a figure.
    Shader& Use(const std::string& name, const SeenFigure& seen, const std::vector<std::string_view>& switches = {});

    Light light;
    PlacedFigures placed;
    bool leavesUndrawn = false;  // of what has changed
    SmoothTarget smooth;
    EdgeSmoother edgeSmoother;
    PassingShadows passingShadows;
    Matrix toPart{1};  // from the world to the part of the picture that is drawn now, which reaches from -1 to 1
    GlBuffer values;
    GlVertexArray noPoints;  // for shapes that a shader makes up by itself
    std::map<std::string, Shader> shaders;
};

}  // namespace engine
