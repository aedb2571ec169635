#pragma once
// The background of a widget: a button, a frame, a bar. All that stands on it takes its colours, and goes down with
// it when it is pressed.

#include "engine/interface/PaintedWidget.h"

namespace engine {

class Skin : public PaintedWidget {
public:
    Skin() : PaintedWidget(true) {}

    // The name of its look in the theme.
    const std::string& Look() const { return look; }
    void SetLook(const std::string& to) { Change(look, to); }
    // One of the states that the look knows, such as "pressed", "disabled" or "selected"; none is the usual one.
    const std::string& State() const { return state; }
    void SetState(const std::string& to) { Change(state, to); }

    void Surround(Surroundings& surroundings) override;
    // A finger that rests on its edge keeps it, though it shrinks a little when it is pressed.
    bool IsHit(Vector2 point) override;

protected:
    std::string PaintingName() const override { return look.empty() ? "" : "skin " + look + " " + state; }
    Painting Paint(const Theme& theme, const Wish& wish) const override;
    // A look with colours of its own keeps them wherever it stands.
    std::string ColorsOn(const std::string& around) const override;

    std::string look, state;

    BOOST_DESCRIBE_CLASS(Skin, (PaintedWidget), (), (look, state), ())

private:
    const Drawing& InTheme() const;
    void Change(std::string& field, const std::string& to);
};

}  // namespace engine
