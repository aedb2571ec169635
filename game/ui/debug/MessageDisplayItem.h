#pragma once
// A line of the console. A tap shows all that it has to say.

#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"

namespace game {

class MessageDisplayItem : public engine::Component {
public:
    // Colours as the theme writes them.
    void Configure(const std::string& message, const std::string& expandedMessage, const std::string& textColour,
                   const std::string& backgroundColour);
    void ButtonEvent_ToggleExpand() { SetMessage(!expanded); }

protected:
    engine::Ref<engine::Label> label;
    engine::Ref<engine::Skin> background;
    int maxLength = 64;  // letters that are seen of it before

    BOOST_DESCRIBE_CLASS(MessageDisplayItem, (), (ButtonEvent_ToggleExpand), (label, background, maxLength), (expanded))

private:
    void SetMessage(bool expand);

    std::string message, expandedMessage;
    bool expanded = false;
};

}  // namespace game
