#pragma once
// Hides all in its box that reaches beyond it, from eyes and from fingers.

#include "engine/interface/Widget.h"

namespace engine {

class Clip : public Widget {
public:
    // The clip around this one, if any.
    const Clip* Outer() const { return outer; }

    void Surround(Surroundings& surroundings) override { outer = std::exchange(surroundings.clip, this); }

protected:
    BOOST_DESCRIBE_CLASS(Clip, (), (), (), ())

private:
    const Clip* outer = nullptr;
};

}  // namespace engine
