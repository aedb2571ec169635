/*
 * Places boxes one after the other along one axis, for rows and columns alike. WantedSize and
 * Place both start from Measure, so what a line asks for matches what it hands out. Place then
 * shares the remaining room among the boxes that grow, and only if none does, align decides where
 * they start.
 */
#include "engine/interface/Column.h"
#include "engine/interface/Row.h"

namespace engine {

REGISTER_COMPONENT(Row)
REGISTER_COMPONENT(Column)

float StartOf(Align align, float length, float room) {
    return align == Align::Center ? (room - length) / 2 : align == Align::End ? room - length : 0;
}

void Line::SetGap(float to) {
    if (gap == to) return;
    gap = to;
    OwnBox().ContentChanged();
    OwnBox().PlacesChanged();
}

std::vector<Vector2> Line::Measure(const std::vector<Box*>& boxes, float width) const {
    std::vector<Vector2> sizes;
    for (Box* box : boxes) {
        if (along == 0) {
            sizes.push_back(box->Wanted());
            continue;
        }
        // An endless width can't be filled, so each box then takes what it wants.
        const bool fills = across == Align::Fill && std::isfinite(width);
        const float own = fills ? width : std::min(box->Wanted(width).x, width);
        sizes.emplace_back(own, box->Wanted(own).y);
    }
    return sizes;
}

Vector2 Line::WantedSize(const std::vector<Box*>& boxes, float room) const {
    Vector2 all = padding.Size();
    Vector2 content{0, 0};
    for (const Vector2& size : Measure(boxes, room - all.x)) {
        content[along] += size[along] + gap;
        content[1 - along] = std::max(content[1 - along], size[1 - along]);
    }
    if (!boxes.empty()) content[along] -= gap;
    return all + content;
}

void Line::Place(const std::vector<Box*>& boxes, Vector2 size) const {
    const Vector2 room = glm::max(size - padding.Size(), 0.f);
    std::vector<Vector2> sizes = Measure(boxes, room.x);

    // One gap is added because the loop takes one off per box. Room 100, gap 10, lengths 20 and 30
    // leave 110 - 30 - 40 = 40.
    float left = room[along] + gap, growing = 0;
    for (size_t i = 0; i < boxes.size(); ++i) {
        left -= sizes[i][along] + gap;
        growing += boxes[i]->Grow();
    }
    if (growing > 0)
        for (size_t i = 0; i < boxes.size(); ++i) {
            float& length = sizes[i][along];
            // Growths 1 and 3 share 40 as 10 and 30. If too little room is left, the same boxes
            // shrink, down to 0.
            length = std::max(0.f, length + left * boxes[i]->Grow() / growing);
            // In a row another width may mean another height.
            if (along == 0 && boxes[i]->Grow() > 0) sizes[i].y = boxes[i]->Wanted(length).y;
        }

    float at = growing > 0 ? 0 : StartOf(align, room[along] - left, room[along]);
    for (size_t i = 0; i < boxes.size(); ++i) {
        Vector2 own = sizes[i], corner{0, 0};  // from the upper left
        if (across == Align::Fill) own[1 - along] = room[1 - along];
        corner[along] = at;
        corner[1 - along] = StartOf(across, own[1 - along], room[1 - along]);
        // Counted from the top until here; Stand takes the lower left corner, with y upwards.
        boxes[i]->Stand({padding.left + corner.x, size.y - padding.top - corner.y - own.y}, own);
        at += own[along] + gap;
    }
}

}  // namespace engine
