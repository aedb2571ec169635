/*
 * Puts a white rim and a soft shadow behind what a picture shows. WithRim asks DistancesFrom how
 * far each pixel lies from the shape, turns that distance into the strength of rim and shadow, and
 * blends both in behind the picture. The distances are exact and straight-line: LineOfDistances
 * runs down each column, then along each row over the columns' results, with squares until both
 * passes are done.
 */
#include "engine/paint/Rim.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine {

namespace {

// In parts of the picture's width.
constexpr float shadowBlur = 0.02f, shadowDrop = 0.024f;
constexpr float shadowStrength = 0.34f;

// Squared distances along one line: each becomes the least of all others' plus the way from there.
class LineOfDistances {
public:
    // The last stretch needs an end of its own, so there is one more end than values.
    explicit LineOfDistances(int longest) : values(longest), lowest(longest), ends(longest + 1) {}

    void Spread(float* line, int count, int step) {
        // A copy, since the line is overwritten below while its old values are still needed.
        for (int i = 0; i < count; ++i) values[i] = line[i * step];
        // Each value is the foot of a parabola. Those that are the lowest somewhere, from left to right:
        int last = 0;
        lowest[0] = 0;
        ends[0] = -far;
        ends[1] = far;
        for (int i = 1; i < count; ++i) {
            // From here on the new parabola is the lower one. If that is no later than where the
            // last one kept begins, the last is lowest nowhere and goes. Two zeros at 0 and 4
            // cross at 16 / 8 = 2.
            float crossing = Crossing(lowest[last], i);
            while (last > 0 && crossing <= ends[last]) crossing = Crossing(lowest[--last], i);
            lowest[++last] = i;
            ends[last] = crossing;
            ends[last + 1] = far;
        }
        for (int i = 0, at = 0; i < count; ++i) {
            while (ends[at + 1] < static_cast<float>(i)) ++at;
            const auto away = static_cast<float>(i - lowest[at]);
            line[i * step] = values[lowest[at]] + away * away;
        }
    }

    static constexpr float far = 1e12f;

private:
    float Crossing(int left, int right) const {
        const auto a = static_cast<float>(left), b = static_cast<float>(right);
        return (values[right] - values[left] + b * b - a * a) / (2 * (b - a));
    }

    std::vector<float> values;
    std::vector<int> lowest;
    std::vector<float> ends;
};

// How far each pixel lies from what the picture shows. Pixels at its edge are covered in part and count as nearer.
std::vector<float> DistancesFrom(const Bitmap& picture) {
    std::vector<float> distances(static_cast<size_t>(picture.width) * picture.height);
    for (size_t i = 0; i < distances.size(); ++i) {
        const float covered = static_cast<float>(picture.pixels[i * 4 + 3]) / 255;
        // Large but finite, so that Crossing can still subtract two such values. A pixel covered
        // by half gets 0.25, which is a distance of 0.5.
        distances[i] = covered == 0 ? 1e9f : (1 - covered) * (1 - covered);
    }
    LineOfDistances line(std::max(picture.width, picture.height));
    for (int x = 0; x < picture.width; ++x) line.Spread(&distances[x], picture.height, picture.width);
    for (int y = 0; y < picture.height; ++y)
        line.Spread(&distances[static_cast<size_t>(y) * picture.width], picture.width, 1);
    for (float& distance : distances) distance = std::sqrt(distance);
    return distances;
}

}  // namespace

Bitmap WithRim(const Bitmap& picture, const Color& shadow, float rimWidth) {
    const auto width = static_cast<float>(picture.width);
    const float rim = rimWidth * width, blur = shadowBlur * width;
    const int drop = static_cast<int>(std::lround(shadowDrop * width));
    const std::vector<float> distances = DistancesFrom(picture);
    Bitmap result = picture;
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            const auto distanceAt = [&](int row) { return distances[static_cast<size_t>(row) * picture.width + x]; };
            // One pixel of soft edge: with a rim of 18, full up to a distance of 17.5 and gone at
            // 18.5.
            const float rimHere = std::clamp(rim + 0.5f - distanceAt(y), 0.f, 1.f);
            // The shadow is the rim's shape moved down, so it looks `drop` rows up, and the first
            // rows have nothing to look at.
            const float inShadow =
                y < drop ? 0 : std::clamp((rim + blur - distanceAt(y - drop)) / (2 * blur), 0.f, 1.f);
            const float shadowHere = shadowStrength * inShadow * inShadow * (3 - 2 * inShadow) * (1 - rimHere);
            uint8_t* pixel = result.At(x, y);
            // Taken before the loop below, which overwrites the alpha in its last step.
            const float behind = 1 - static_cast<float>(pixel[3]) / 255;
            const float parts[] = {rimHere + shadow.r * shadowHere, rimHere + shadow.g * shadowHere,
                                   rimHere + shadow.b * shadowHere, rimHere + shadowHere};
            for (int part = 0; part < 4; ++part)
                pixel[part] = static_cast<uint8_t>(
                    std::min(255.f, static_cast<float>(pixel[part]) + behind * 255 * parts[part] + 0.5f));
        }
    return result;
}

}  // namespace engine
