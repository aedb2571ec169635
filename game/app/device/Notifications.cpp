#include "game/app/device/Notifications.h"

#include "engine/content/Texts.h"
#include "engine/data/Format.h"
#include "game/app/device/Outside.h"
#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

using namespace engine;

bool Notifications::IsActive() {
    return CVPlayerPrefs::GetBool("Notifications_Active", false);
}

void Notifications::Remind(NotificationID id, const DateTime& time) {
    const int number = static_cast<int>(id);
    Reminders::Current().Cancel(number);
    Reminders::Current().Schedule(
        {number, time, Texts::Get("Game/ShortTitle"), Texts::Get(Format("Notifications/{0}/Text", id))});
}

}  // namespace game
