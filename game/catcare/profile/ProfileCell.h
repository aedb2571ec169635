#pragma once

#include "engine/interface/Label.h"

namespace game {

// A line about a cat: "Personality" and "Playful".
class ProfileCell : public engine::Component {
public:
    void Configure(const std::string& title, const std::string& info);
    // For a card that fits this trait.
    void HighlightCell(bool highlight);

    std::string Key() const { return key->Text(); }
    std::string Value() const { return value->Text(); }

protected:
    engine::Ref<engine::Label> key, value;
    std::string regularColors, highlightColors;  // of the value
    BOOST_DESCRIBE_CLASS(ProfileCell, (), (), (key, value, regularColors, highlightColors), (Key, Value))
};

}  // namespace game
