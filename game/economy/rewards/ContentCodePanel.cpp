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

// Another device's values may have taken the place of those that had a code's present, and the code is used up.
[[maybe_unused]] const bool codePresentsComeBack = StepList<HouseStarted>::Join(HouseStarted::CodePresents, [] {
    for (const Receipts::Receipt& lost : codeReceipts.Missing()) {
        codeReceipts.NoteAsGranted(lost.product, lost.transaction);
        for (const auto& reward : RewardsOf(lost.product)) reward->ApplyReward();
    }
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
    Panel::OnShow();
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

// The back end counts the code as used from now on, so its answer counts whatever becomes of this panel.
void ContentCodePanel::ButtonEvent_RedeemCode() {
    ShowSending(true);
    CVContentCodes::RequestContent(codeInput->Text(), [panel = Ref(this)](const std::optional<std::string>& error,
                                                                          const std::optional<CVContentCode>& content) {
        if (error && panel) return panel->Refuse(*error);
        if (error) return;
        const auto rewards = RewardsOf(content->json);
        for (const auto& reward : rewards) reward->ApplyWithParticles(Vector3(Utils::General::ScreenCenter(), 0));
        if (panel) panel->Accept();
        if (rewards.empty()) SayAboutCode("Malformed");
    });
}

void ContentCodePanel::Refuse(const std::string& error) {
    ShowSending(false);
    SayAboutCode(CodeError(error));
}

// Lets the player see how it flies to the purses.
void ContentCodePanel::Accept() {
    ShowSending(false);
    codeInput->SetText("");
    Hide();
    PanelManager::Instance()->HidePanel("SettingsPanel");
}

}  // namespace game
