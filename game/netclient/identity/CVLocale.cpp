/*
 * Reads the country from the device's locale when first asked and keeps it for the run.
 */
#include "game/netclient/identity/CVLocale.h"

#include <langinfo.h>
#include <locale.h>

#include <optional>

#include "engine/core/PerRun.h"

namespace game {

namespace {
engine::PerRun<std::optional<CVLocale::LocaleData>> locale;
}

const CVLocale::LocaleData& CVLocale::GetLocale() {
    if (!*locale) RefreshLocale();
    return **locale;
}

void CVLocale::RefreshLocale() {
    // Filled with empty strings first, so GetLocale has something to return when newlocale fails.
    locale->emplace();
    const locale_t device = newlocale(LC_ALL_MASK, "", nullptr);
    if (!device) return;
    **locale = {nl_langinfo_l(_NL_ADDRESS_COUNTRY_NAME, device), nl_langinfo_l(_NL_ADDRESS_COUNTRY_AB3, device)};
    freelocale(device);
}

}  // namespace game
