#pragma once
// The last lines of the log, within the game. They become widgets only while somebody looks.

#include "engine/core/LogHistory.h"
#include "game/ui/debug/MessageDisplayList.h"
#include "game/ui/panels/Panel.h"

namespace game {

class ConsoleDebug : public Panel {
public:
    void OnShow() override;
    void OnFrame() override { ShowNewLines(); }
    void OnHide() override;

protected:
    engine::Ref<MessageDisplayList> list;

    BOOST_DESCRIBE_CLASS(ConsoleDebug, (Panel), (), (list), ())

private:
    void ShowNewLines();

    uint64_t lastLine = 0;  // the number of the last one that is shown
};

}  // namespace game
