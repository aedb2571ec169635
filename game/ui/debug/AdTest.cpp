/*
 * Asks on each frame whether an advert is available and colours the marker by the answer. An
 * advert that is shown reports its success, or the reason of its failure, to the log.
 */
#include "game/ui/debug/AdTest.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

REGISTER_COMPONENT(AdTest)

void AdTest::OnFrame() {
    available->SetColors(CVAdManager::AdAvailable() ? "leaf" : "remove");
}

void AdTest::ShowAd() {
    CVAdManager::ShowAd(
        Utils::AdPlacementIds::ReturnCat, [] { CVLog::Log("ad success"); },
        [](const std::string& reason) { CVLog::Log("ad fail " + reason); });
}

void AdTest::Test() {
    CVAdManager::ShowTestSuite(0);
}

}  // namespace game
