#pragma once
// Pictures of all panels, so that a person can leaf through the game's screens:  ./test --panels FOLDER [NAME...]
//
// Each file of content/panels and content/start is shown as it stands. What code fills in, a line beside the panel's
// tests asks for, as the game would; such lines take the place of the bare file:
//
//     static const PanelPicture spend("MessagePanel, spend gems", [] {
//         MessagePanel::ShowMessage(MessagePanel::MessageType::SpendGemsQuestion, {"5"});
//     });

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace game {

struct PanelPicture {
    // The name begins with that of the panel's file. The picture is taken so many seconds later.
    PanelPicture(std::string name, std::function<void()> show, float seconds = 1);
};

// Draws those whose names contain one of the words; without words all. In both languages on a phone, a long one and a
// tablet; or only on the screens that words name, such as "German, tablet".
void DrawPanelPictures(const std::filesystem::path& folder, std::vector<std::string> words = {});

}  // namespace game
