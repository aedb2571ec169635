#pragma once
// What somebody sees of a stage: its figures, the light and the shadows. Whoever looks again learns which parts of the
// picture have changed, so that the rest needs not be drawn.

#include <algorithm>
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

#include "engine/draw/PixelParts.h"
#include "engine/draw/stage/PictureValues.h"
#include "engine/draw/stage/PlacedFigures.h"
#include "engine/draw/stage/SeenFigure.h"
#include "engine/draw/stage/Stage.h"
#include "engine/draw/stage/SunShadow.h"
#include "engine/draw/stage/View.h"

namespace engine {

class ShadowFall;

class Sight {
public:
    // Of a picture that is drawn larger than it is seen: so many pixels to each side become one. Only who looks again
    // has a use for what rests.
    explicit Sight(const Light& light, int pixelsForEach = 1, bool looksAgain = false)
        : looksAgain(looksAgain), shadow(ToWorld(light.sunFrom)), light(light), pixelsForEach(pixelsForEach) {}

    const bool looksAgain;

    // Looks at the stage, for a picture of that size in pixels. Returns which parts of it no longer are as after the
    // last look.
    PixelParts Look(const Stage& stage, const View& view, int width, int height, PlacedFigures& placed);

    // The same of a picture that shows only what rests.
    const PixelParts& ChangesAtRest() const { return changesAtRest; }
    bool AnyRest() const { return std::ranges::any_of(all, &SeenFigure::rests); }

    // Whether all is new because it is seen from elsewhere.
    bool HasTurned() const { return turned; }
    // Whether it is a whole house, of which nobody sees each detail.
    bool IsFar() const { return isFar; }

    using Figures = std::vector<const SeenFigure*>;
    // All that can be seen in a part of the picture, in the order of drawing.
    Figures SeenIn(const PixelPart& part) const;
    const PictureValues& Values() const { return values; }
    // From a pixel (x, y, how much its depth lacks to 1, 1) to where it lies in the world.
    Matrix FromPixel() const;
    int Width() const { return width; }
    int Height() const { return height; }
    const Color& Background() const { return background; }

    // Those that throw shadows: what rests in a backdrop, and everything else.
    class Casters {
    public:
        void Take(Figures now);
        void Forget() { drawn.reset(); }
        void Renew() { changed = true, before.reset(); }

        const Figures& All() const { return figures; }
        // Whether their shadows are others than after the last look.
        bool HaveChanged() const { return changed; }
        // The spaces of those whose shadows have come or gone since then. Nothing if all have to be drawn.
        std::optional<std::vector<Bounds>> Changes() const;

    private:
        struct Shadow {
            std::shared_ptr<const ModelBuffers> model;
            std::vector<Matrix> joints;
            Bounds body;
            bool operator==(const Shadow&) const = default;
        };
        using Shadows = std::vector<Shadow>;
        Figures figures;
        std::optional<Shadows> before, drawn;
        bool changed = true;
    };
    Casters resting, moving;
    SunShadow shadow;

private:
    struct Known {
        SeenFigure seen;
        int looksAtRest = 0;
        unsigned lastLook = 0;
    };

    // A figure that came, went or looks otherwise than after the last look.
    struct Change {
        std::optional<SeenFigure> before;
        const SeenFigure* now;
    };
    struct Glance {
        std::vector<Change> changes;
        Figures resting, moving;  // those that throw shadows
    };
    // Brings `all` up to date.
    Glance LookAtFigures(const Stage& stage, PlacedFigures& placed);

    // The figure as it is now; nothing if it doesn't take part.
    std::optional<SeenFigure> Seen(const std::shared_ptr<const Figure>& figure, const Known* before,
                                   PlacedFigures& placed, const Stage::Figures& shading) const;
    // Leaves all that shows as good as where it was there.
    void KeepWhatHardlyMoved(const SeenFigure& before, SeenFigure& now) const;
    // Brings the shadows in line with all that is seen.
    void FitShadows();
    ShadowFall ShadowOf(const SeenFigure& caster) const;
    bool ShowsShadowOf(const SeenFigure& caster) const;
    float ShadowBlur() const { return 5 * shadow.TexelInWorld(); }
    PictureValues ValuesIn(const Light& now) const;
    // Where a figure, or its shadow, is seen before or after it has changed. Either may be missing.
    void AddChange(const SeenFigure* before, const SeenFigure* now, PixelParts& parts) const;
    // Where a figure is seen, and its shadow, as far as that isn't the same in the other picture of it.
    void AddPartsOf(const SeenFigure& seen, const SeenFigure* other, PixelParts& parts) const;
    // The part that shows all between these places, and what is so near.
    PixelPart PartOf(std::span<const Vector3> corners, float blur = 0) const;
    // The height of the ground that fills a part of the picture; far below everything if there is none.
    float GroundBehind(const PixelPart& part) const;
    // Whether it is a sheet of which hardly more than the edge would be seen.
    bool IsSeenAlong(const Figure& figure) const;
    // The soft dark spot below a figure.
    std::array<Vector3, 4> SpotOf(const SeenFigure& seen) const;

    // From the world to a picture of it, whose upper left corner is at (-1, -1).
    Matrix ToPicture(const View& from) const;
    float WidthByHeight() const { return static_cast<float>(width) / static_cast<float>(height); }
    // How large a pixel is at that distance.
    float PixelAt(const Vector3& place) const;

    Light light;
    int pixelsForEach;
    std::unordered_map<const Figure*, Known> known;
    unsigned looks = 0;

    // Whether nobody could tell its picture from this one.
    bool IsAsGoodAs(const View& other) const;

    View view;
    bool turned = true, isFar = false;
    int width = 0, height = 0;
    Matrix toScreen{1};  // as ToPicture
    PictureValues values{};
    PixelParts changesAtRest{0, 0};
    Color background;
    Figures all;
};

}  // namespace engine
