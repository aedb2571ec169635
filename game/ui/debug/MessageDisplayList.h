#pragma once
// Messages one below the other, the last ones only.

#include "engine/core/SceneObject.h"
#include "engine/interface/ScrollView.h"

namespace game {

class MessageDisplayList : public engine::Component {
public:
    void Display(const std::string& message, const std::string& expandedMessage,
                 const std::string& textColour = "text:white");
    void ClearAll();

    // Whether the last one is seen.
    bool ShowsNewest() const { return scrollRect->VerticalPosition() <= 0.001f; }
    void ShowNewest() { scrollRect->SetVerticalPosition(0); }

protected:
    std::string itemTemplate = "widgets/ConsoleLine";
    engine::Ref<engine::ScrollView> scrollRect;
    int maxLength = 128;                               // messages that are kept
    std::string backgroundColour, altBackgroundColor;  // by turns

    BOOST_DESCRIBE_CLASS(MessageDisplayList, (), (),
                         (itemTemplate, scrollRect, maxLength, backgroundColour, altBackgroundColor), ())

private:
    // The oldest first.
    std::vector<engine::SceneObject*> Items() const;
    void TrimMessages();

    bool alt = false;
};

}  // namespace game
