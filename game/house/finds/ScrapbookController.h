#pragma once
// The pages of the scrapbook.

#include "game/house/finds/CollectableManager.h"

namespace game {

class ScrapbookController : public CollectableManager {
public:
    // That of the house; none elsewhere.
    static ScrapbookController* Instance();

    game::Inventory<std::string>* Inventory() const override;

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(ScrapbookController, (CollectableManager), (), (), ())
};

}  // namespace game
