/*
 * Logs three dates once, on the first frame: the present, a default one and the greatest possible,
 * and then the language code.
 */
#include "game/ui/debug/DateTimeTesting.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Texts.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DateTimeTesting)

void DateTimeTesting::OnFirstFrame() {
    for (const DateTime& date : {Time::Now(), DateTime(), DateTime::Max()}) Log::Info(date.Text());
    Log::Info(Texts::LanguageCode());
}

}  // namespace game
