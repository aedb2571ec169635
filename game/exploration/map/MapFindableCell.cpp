/*
 * Sets the picture, and switches the skin on the same object by whether the thing was found.
 */
#include "game/exploration/map/MapFindableCell.h"

#include "engine/interface/Skin.h"

namespace game {

REGISTER_COMPONENT(MapFindableCell)

void MapFindableCell::Configure(ManagedSprite::ParameterWrapper sprite, bool found) {
    picture->SetSprite(std::move(sprite));
    Object().Get<engine::Skin>()->SetState(found ? "" : "locked");
}

}  // namespace game
