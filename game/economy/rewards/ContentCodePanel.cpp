#include "game/economy/rewards/ContentCodePanel.h"

#include "engine/data/JsonText.h"
#include "game/app/util/General.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/XPReward.h"
#include "game/house/HouseSteps.h"
#include "game/netclient/services/CVContentCodes.h"
#include "game/netclient/userdata/Receipts.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ContentCodePanel)

namespace {

// None for what needs more than an amount: such a record doesn't say which thing it means.
std::unique_ptr<BaseReward> MakeCodeReward(PlayerReward reward) {
    if (reward.amount <= 0) return nullptr;
    if (reward.source.empty()) reward.source = "ContentCode";
    switch (reward.type) {
        case PlayerReward::Reward::Coins:
            return std::make_unique<CoinReward>(std::move(reward));
        case PlayerReward::Reward::Gems:
            return std::make_unique<GemReward>(std::move(reward));
        case PlayerReward::Reward::XP:
            return std::make_unique<XPReward>(std::move(reward));
        default:
            return nullptr;
    }
}

// What can be given of it.
std::vector<std::unique_ptr<BaseReward>> RewardsOf(const std::string& content) {
    std::vector<std::unique_ptr<BaseReward>> rewards;
    const auto read = TryReadJson<ContentCodePanel::WhiskerholmContent>(content);
    if (!read) return rewards;
    for (const PlayerReward& entry : read->rewards)
        if (std::unique_ptr<BaseReward> reward = MakeCodeReward(entry)) rewards.push_back(std::move(reward));
    return rewards;
}

// All that codes have brought and the player lacks. It may have come while no purse was there, or another device's
// values have taken the place of those that had it, and the code is used up.
std::vector<std::unique_ptr<BaseReward>> TakePresents() {
    std::vector<std::unique_ptr<BaseReward>> presents;
    for (const Receipts::Receipt& owed : codeReceipts.Missing()) {
        codeReceipts.NoteAsGranted(owed.product, owed.transaction);
        std::ranges::move(RewardsOf(owed.product), std::back_inserter(presents));
    }
    return presents;
}

[[maybe_unused]] const bool codePresentsCome = StepList<HouseStarted>::Join(HouseStarted::CodePresents, [] {
    for (const auto& present : TakePresents()) present->ApplyReward();
});

const char* CodeError(const std::string& error) {
    if (error == ContentCodeErrors::ALREADY_REDEEMED) return "Redeemed";
    const bool invalid = error == ContentCodeErrors::NOT_FOUND || error == ContentCodeErrors::LIMIT_REACHED ||
                         error == ContentCodeErrors::INELIGIBLE;
    return invalid ? "Invalid" : "Failed";
}

void SayAboutCode(const char* what) {
    MessagePanel::ShowMessage(MessagePanel::MessageType::Generic,
                              {Translation::Get("Panels/ContentCodePanel/{0}", {what})});
}

}  // namespace

void ContentCodePanel::OnShow() {
    codeInput->SetText("");
    ShowSending(false);
}

void ContentCodePanel::Hide() {
    if (!isSending) Panel::Hide();
}

void ContentCodePanel::ShowSending(bool sending) {
    isSending = sending;
    inputGroup->SetActive(!sending);
    closeButton->SetActive(!sending);
    sendingGroup->SetActive(sending);
}

// Should this house go before the answer comes, the next one gives what the code brings.
void ContentCodePanel::ButtonEvent_RedeemCode() {
    ShowSending(true);
    CVContentCodes::RequestContent(
        codeInput->Text(),
        {this, [this](const std::optional<std::string>& error, const std::optional<CVContentCode>& content) {
             if (error) return Refuse(*error);
             for (const auto& present : TakePresents())
                 present->ApplyWithParticles(Vector3(Utils::General::ScreenCenter(), 0));
             Accept();
             if (RewardsOf(content->json).empty()) SayAboutCode("Malformed");
         }});
}

void ContentCodePanel::Refuse(const std::string& error) {
    ShowSending(false);
    SayAboutCode(CodeError(error));
}

// Lets the player see how it flies to the purses.
void ContentCodePanel::Accept() {
    isSending = false;  // what says so goes with the panel
    Hide();
    PanelManager::Instance()->HidePanel("SettingsPanel");
}

}  // namespace game
