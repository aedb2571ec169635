#pragma once
// Does something when it is clicked. Its background shows whether it is pressed or disabled.

#include "engine/content/References.h"
#include "engine/core/Event.h"
#include "engine/interface/PointerHandler.h"
#include "engine/interface/Widget.h"

namespace engine {

class Button : public Component, public PointerHandler {
public:
    Event<> onClick;

    bool Interactable() const { return interactable; }
    void SetInteractable(bool to);

    void OnEnabled() override { ShowState(); }
    void OnDisabled() override;
    bool OnPointerDown(const Pointer&) override;
    bool OnPointerUp(const Pointer&) override;
    bool OnPointerClick(const Pointer&) override;
    void OnPointerEnter(const Pointer&) override;
    void OnPointerExit(const Pointer&) override;

protected:
    bool interactable = true;
    std::vector<Call> click;  // what content wants to happen

    BOOST_DESCRIBE_CLASS(Button, (), (), (interactable, click), (pressed))

private:
    void ShowState();

    bool pressed = false, under = false;  // whether a finger holds it, and is still on it
};

}  // namespace engine
