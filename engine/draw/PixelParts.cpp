#include "engine/draw/PixelParts.h"

#include <algorithm>

namespace engine {

namespace {
constexpr int pixelsForABeginning = 4000;  // as many could be drawn in the time that another part takes to begin
}

PixelPart PixelPart::With(const PixelPart& other) const {
    if (IsEmpty()) return other;
    if (other.IsEmpty()) return *this;
    return {std::min(left, other.left), std::min(bottom, other.bottom), std::max(right, other.right),
            std::max(top, other.top)};
}

void PixelParts::Add(PixelPart part) {
    part = {std::max(part.left, whole.left), std::max(part.bottom, whole.bottom), std::min(part.right, whole.right),
            std::min(part.top, whole.top)};
    if (!part.IsEmpty()) parts.push_back(part);
}

const std::vector<PixelPart>& PixelParts::Joined() {
    const auto join = [this] {
        for (size_t i = 0; i < parts.size(); ++i)
            for (size_t j = i + 1; j < parts.size(); ++j) {
                const PixelPart both = parts[i].With(parts[j]);
                if (both.Area() > parts[i].Area() + parts[j].Area() + pixelsForABeginning) continue;
                parts[i] = both;
                parts[j] = parts.back();
                parts.pop_back();
                return true;
            }
        return false;
    };
    while (join()) {
    }
    return parts;
}

}  // namespace engine
