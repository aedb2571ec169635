#pragma once
// Which cats of a room can be carried and touched while a step is about something else.

namespace game {

class RoomManager;
class RuredController;

namespace CatTouches {

void AllowAll(const RoomManager& room);
void AllowOnly(const RoomManager& room, const RuredController* cat);  // none: no cat at all

}  // namespace CatTouches

}  // namespace game
