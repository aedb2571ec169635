#pragma once
// What makes way for a question for a room: buttons along the edges of the house, and signs over its rooms. Whoever
// shows the house before the question comes hides them already, or they would flash up.

namespace game::AroundQuestion {

// Challenge and offers come back with the buttons; wishes and visitors are the rest.
void ShowHud(bool buttons, bool rest);
// Those of rooms that wait for their renovation: they look like something to choose, and hide other rooms.
void ShowSigns(bool show);

}  // namespace game::AroundQuestion
