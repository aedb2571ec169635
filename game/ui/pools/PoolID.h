#pragma once
// Tells from which pool a cell came, so that whoever has the cell can give it back.

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class PoolID : public engine::Component {
public:
    int GetParentInstanceID() const { return parentInstanceID; }
    void SetParentInstanceID(int id) { parentInstanceID = id; }

private:
    int parentInstanceID = 0;

    BOOST_DESCRIBE_CLASS(PoolID, (), (), (), (parentInstanceID))
};

}  // namespace game
