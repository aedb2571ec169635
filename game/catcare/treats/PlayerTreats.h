#pragma once
// How many of each treat the player has, and which one is being given away.

#include <string>
#include <string_view>
#include <vector>

#include "game/app/modules/BetterSingleton.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class TreatItem;

// What the player has of one treat.
struct Treat {
    std::string name;  // the treat's id
    int32_t amount = 0;
    // Saved games have these; nothing asks for them.
    int32_t tier = 0;
    JsonDateTime date;

    Treat() = default;
    Treat(std::string name, int32_t amount) : name(std::move(name)) { UpdateAmount(amount); }
    void UpdateAmount(int32_t to) { amount = std::max(to, 0); }
};
BOOST_DESCRIBE_STRUCT(Treat, (), (name, amount, tier, date))

class PlayerTreats : public BetterSingleton<PlayerTreats> {
public:
    // A new player gets some of each. Who has played before finds the stock as it was, and none of what is new.
    void LoadTreats();
    void SaveTreats();

    const std::vector<Treat>& TreatsCollection() const { return treatsCollection; }
    // None for a treat that isn't known.
    Treat* GetTreat(std::string_view name);
    int AmountOf(std::string_view name) { return GetTreat(name) ? GetTreat(name)->amount : 0; }
    // Both save.
    void UpdateTreat(std::string_view name, int amount);
    void Add(std::string_view name, int more);

    // From the player's choice until a cat begins to eat it.
    const TreatItem* SelectedTreat = nullptr;

    BOOST_DESCRIBE_CLASS(PlayerTreats, (), (), (), (treatsCollection))

private:
    std::vector<Treat> treatsCollection;
};

}  // namespace game
