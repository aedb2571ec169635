#pragma once
// The house of a player of level 40: every room is renovated, furnished in its own way, and full of cats.

namespace engine {
class Engine;
}

namespace bench {

// Goes there, and waits until everybody has found something to do. It is drawn with smooth edges, as on a real screen.
void EnterGrownHouse(engine::Engine& engine);

}  // namespace bench
