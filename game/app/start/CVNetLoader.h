#pragma once
// Hands values that older versions kept on the device alone to the synced store, once for each device.

#include "engine/core/Action.h"
#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class CVNetLoader : public engine::Component {
public:
    void ProcessCVNetLoading(const engine::Action<>& onComplete);

protected:
    std::string migrationKeys = "MigrationKeys";  // the list, in content/settings

    BOOST_DESCRIBE_CLASS(CVNetLoader, (), (), (migrationKeys), ())
};

}  // namespace game
