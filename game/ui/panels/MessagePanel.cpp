/*
 * Turns a message type and its extra strings into a title, a description and a group of buttons,
 * and shows them in a new panel. ShowMessage first asks GetMessageInfo for the texts and creates a
 * panel only if it gets them, then fills the panel and calls Show. Since Show waits for the end of
 * the frame, the caller can still change the returned panel unseen, through SetTitle, WarnOfLoss
 * or SetItemButton.
 */
#include "game/ui/panels/MessagePanel.h"

#include <boost/algorithm/string/join.hpp>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/NumberText.h"
#include "engine/paint/RichText.h"
#include "game/app/util/IconAndText.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MessagePanel)

int MessagePanel::TryGetCount(const std::string& text) {
    if (const std::optional<int> count = ParseNumber<int>(text)) return *count;
    Log::Warning("Unable to convert parameter to integer");
    return 0;
}

// "Kiwi, Momo & Dive"
static std::string Listed(std::vector<std::string> names) {
    // Calling back() on an empty vector is undefined, so this has to come first.
    if (names.empty()) return "";
    const std::string last = names.back();
    names.pop_back();
    // Two names give "Kiwi & Momo" without a comma, and a single one stands alone.
    return names.empty() ? last : boost::join(names, ", ") + " & " + last;
}

std::optional<MessagePanel::Message> MessagePanel::GetMessageInfo(MessageType type, const ExtraData& extraData) {
    using enum MessageType;
    using enum ButtonGroup;
    // Extras that the caller left out count as empty text, so no case reads past the end of the
    // list.
    const auto given = [&](size_t i) { return i < extraData.size() ? extraData[i] : std::string(); };
    const auto title = [&] { return Translation::Get("Panels/MessagePanel/{0}/Title", {type}); };
    const auto description = [&] { return Translation::Get("Panels/MessagePanel/{0}/Description", {type}); };
    // A lambda, so that only the two gem cases parse the count. Done up front, it would log a
    // warning for other types whose first extra is no number.
    const auto spendGems = [&] { return Utils::IconAndText::SpendCurrency(true, TryGetCount(given(0)), false); };
    const auto areYouSure = [] { return Translation::Get("Panels/Common/Term/AreYouSure"); };

    switch (type) {
        case Generic:
            return {{Translation::Get("Game/ShortTitle"), given(0)}};
        case TitleAndMessage:
            return {{extraData.empty() ? Translation::Get("Default/Game/ShortTitle") : given(0), given(1)}};
        case CatLimitReached:
            return {{Translation::Get("Panels/Common/Term/UhOh"), description()}};
        case ExpandRoom:
            // Borrows the description of CatLimitReached: whoever changes that text changes both
            // messages.
            return {{Translation::Get("Panels/RenovatePanel/Title"),
                     Translation::Get("Panels/MessagePanel/CatLimitReached/Description")}};
        case NoRoomAvailable: {
            std::vector<FormatValue> names;
            for (const std::string& name : extraData) names.emplace_back(AsTyped(name));
            return {{title(), Format(description(), names)}};
        }
        case SavePhotoConfirmation:
            return {{title(), description()}};
        case CatAddedToCollection: {
            // Two names or more take the plural texts; one name, or none, takes the singular ones.
            const std::string texts = extraData.size() > 1 ? "Panels/MessagePanel/CatsAddedToCollection/"
                                                           : "Panels/MessagePanel/CatAddedToCollection/";
            return {{Translation::Get(texts + "Title"),
                     Format(Translation::Get(texts + "Description"), Listed(extraData))}};
        }
        case BuyGemsQuestion:
        case BuyCoinsQuestion:
            return {{title(), description(), Double}};
        case AreYouSure:
            // The extra may be the key of a text or the question itself: a known key is
            // translated, and anything else is shown as it stands.
            return {{areYouSure(), Translation::Has(given(0)) ? Translation::Get(given(0)) : given(0), Double}};
        case SpendGemsQuestion:
            return {{areYouSure(), spendGems(), Double}};
        case SkipQuestConfirm:
            return {{title(), spendGems(), Item}};
    }
    // Each listed type returns from its case, so only a value outside the enum gets here.
    // ShowMessage logs that and returns null.
    return {};
}

MessagePanel* MessagePanel::ShowMessage(MessageType type, const ExtraData& extraData) {
    const std::optional<Message> message = GetMessageInfo(type, extraData);
    if (!message) {
        Log::Error("Unable to generate message for type " + std::to_string(static_cast<int>(type)));
        return nullptr;
    }
    const PanelManager* panels = PanelManager::Instance();
    MessagePanel* panel = panels ? panels->CreatePanelInstance<MessagePanel>() : nullptr;
    // This null comes without a line in the log. A call chained directly to the result relies on
    // there being a manager that can create the panel.
    if (!panel) return nullptr;
    panel->ShowButtons(message->buttonGroup);
    panel->title->SetText(message->title);
    panel->description->SetText(message->description);
    // Nobody should be tempted to pay for throwing something away.
    if (type == MessageType::SkipQuestConfirm) panel->priceButton->SetColors("quiet");
    panel->Show();
    return panel;
}

void MessagePanel::ShowButtons(ButtonGroup group) {
    // Each group compares with one object, so a later call replaces the earlier choice, as when
    // SetItemButton follows ShowMessage.
    singleButton->SetActive(group == ButtonGroup::Single);
    doubleButton->SetActive(group == ButtonGroup::Double);
    itemButton->SetActive(group == ButtonGroup::Item);
}

MessagePanel* MessagePanel::WarnOfLoss() {
    yesButton->SetColors("remove");
    return this;
}

void MessagePanel::SetItemButton(std::shared_ptr<const Sprite> sprite, const std::string& label, int count) {
    itemButtonText->SetText(label);
    itemCountText->SetText(Format("{0:n0}", count));
    itemSprite->Show(std::move(sprite));
    ShowButtons(ButtonGroup::Item);
}

}  // namespace game
