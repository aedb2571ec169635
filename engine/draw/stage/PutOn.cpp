/*
 * Copies the wearer's place, then either all its joints or, for another skeleton, just the one
 * that is named.
 */
#include "engine/draw/stage/PutOn.h"

namespace engine {

void PutOn(Figure& worn, const Figure& wearer, const std::string& joint, const Vector3& scale) {
    worn.place = wearer.place;
    const Skeleton* joints = wearer.model->Joints();
    if (worn.model->Joints() == joints) {
        worn.joints = wearer.joints;
        for (Matrix& own : worn.joints) own = glm::scale(own, scale);
        return;
    }
    const int carrying = joints ? joints->Find(joint) : -1;
    // Without that joint or any pose, it stays at the wearer's place.
    if (carrying >= 0 && !wearer.joints.empty()) worn.place *= wearer.joints[static_cast<size_t>(carrying)];
    worn.place = glm::scale(worn.place, scale);
}

}  // namespace engine
