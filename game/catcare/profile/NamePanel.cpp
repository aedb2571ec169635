#include "game/catcare/profile/NamePanel.h"

#include "engine/data/Format.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/ProfanityFilter.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StringHelpers.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/NamesManager.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(NamePanel)

void NamePanel::Configure(const CatRecord& kitty) {
    if (!kitty) return;
    // Who asked for the cat before gets its answer.
    if (attributes) confirmDelegate.RunOnce(attributes->Name());
    attributes = kitty;
    if (Object().ActiveInHierarchy()) ShowCat();
    Show();
}

void NamePanel::OnCreated() {
    input->onChanged.Add(this, &NamePanel::OnValueChanged);
}

void NamePanel::OnShow() {
    input->SetKind(InputField::Kind::Name);
    input->SetLimit(PlayerDataManager::Instance().nameManager.characterLimit);
    ShowCat();
    CheckHand();
}

void NamePanel::ShowCat() {
    if (!attributes) return;
    catImage->SetSprite(GetParameterWrapper(attributes, inFull));
    input->SetText(ReadableText(attributes->Name()));
    CountLetters();
}

// A field that is full says so, or letters would get lost without a word.
void NamePanel::CountLetters() {
    letters->SetText(Format("{0} / {1}", input->CharacterCount(), input->Limit()));
    letters->SetColors(input->CharacterCount() < input->Limit() ? "text:inkSoft" : "text:#E23F60");
}

void NamePanel::OnClear() {
    input->SetText("");
    input->Listen();
}

void NamePanel::OnRandomise() {
    if (attributes) input->SetText(NamesManager::FromContent().GenerateName(attributes->gender));
    EndLesson();
    input->Expect();
}

void NamePanel::OnValueChanged(const std::string& name) {
    CVLog::Log(name);
    CountLetters();
    if (input->Listening()) EndLesson();
}

void NamePanel::OnConfirm() {
    if (!attributes) return;
    const std::string& name = input->Text();
    if (Utils::StringHelpers::IsBlank(name)) return OnRandomise();
    if (!ProfanityFilter::Check(name)) {
        FloatingTextPopup::SayInPassing(Translation::Get("Panels/Common/Name/Refused"));
        return OnRandomise();
    }
    const std::string oldName = attributes->GeneratedOrUserDefinedName();
    attributes->SetGeneratedOrUserDefinedName(name);
    PlayerKitties::Instance()->SaveCats();
    (*onRenamed)(attributes, oldName);
    confirmDelegate.RunOnce(attributes->Name());
    GiveStoryCue("RuredRenamed");
    Hide();
}

void NamePanel::OnHide() {
    catImage->SetSpriteAsTransparent();
    closeButton->SetInteractable(true);
    confirmButton->SetInteractable(true);
    tutorialHand.Remove();
    const CatRecord named = std::exchange(attributes, nullptr);
    if (named) confirmDelegate.RunOnce(named->Name());
}

// --- For the introduction

void NamePanel::LockClose(bool lockClose) {
    closeButton->SetInteractable(!lockClose);
}

void NamePanel::ForceRandom() {
    LockClose(true);
    randomButton->SetPulsing(true);
    confirmButton->SetInteractable(false);
    showHand = true;
    CheckHand();
}

void NamePanel::EndLesson() {
    tutorialHand.Remove();
    randomButton->SetPulsing(false);
    confirmButton->SetInteractable(true);
}

void NamePanel::CheckHand() {
    if (!showHand || !Object().ActiveInHierarchy()) return;
    showHand = false;
    tutorialHand.TapOn(*randomButton->Object().Get<Box>());
}

}  // namespace game
