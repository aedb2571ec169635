// How much memory the game takes in the house of somebody who plays for long, and after a look at six large panels.
// Other measurements leave some behind, so it means most when it runs alone.

#include <unistd.h>

#include <fstream>

#include "bench/Bench.h"
#include "bench/GrownHouse.h"
#include "bench/PlayedGame.h"
#include "game/ui/panels/PanelManager.h"

using namespace engine;

namespace {

double MegabytesInUse() {
    std::ifstream pages("/proc/self/statm");
    double size = 0, resident = 0;
    pages >> size >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

}  // namespace

MEASURE(Memory) {
    bench::PlayedGame played;
    bench::EnterGrownHouse(played.engine);
    bench::Report("memory_at_home_mb", MegabytesInUse());
    const auto play = [&](int frames) {
        while (frames-- > 0) {
            played.engine.Frame(1 / 30.0);
            glFinish();  // as a window does; without one, the driver gathers what nobody asks for
        }
    };
    game::PanelManager& panels = *game::PanelManager::Instance();
    for (const char* panel : {"StorePanel", "InventoryPanel", "InventoryCatCollectionPanel", "RuredCardsPanel",
                              "ShopCurrencyPanel", "MapPanel"}) {
        panels.ShowPanel(panel);
        play(90);
        panels.HidePanel(panel);
        play(30);
    }
    bench::Report("memory_after_six_panels_mb", MegabytesInUse());
}
