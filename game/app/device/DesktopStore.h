#pragma once
// Plays the store of a phone on a desktop. A question says so, names the thing and its price, and lets the player buy
// it or see what else can happen; without a window to show it on, everybody buys. Its books are a file of their own, so
// that it knows what was paid for whatever becomes of the game's values.

#include <functional>

#include "game/app/device/Purchasing.h"

namespace game {

class DesktopStore : public Purchasing {
public:
    enum class Answer {
        Buys,
        Cancels,
        IsRefused,
        LosesConnection,  // pays, but the game hears of a failure, and of the purchase at its next start
    };

    void Initialize(std::vector<Product> products, Listener& listener) override;
    void Buy(const std::string& product) override;
    void Confirm(const Purchase& purchase) override;
    std::optional<Price> PriceOf(const std::string& product) const override;
    void Update() override;

    // --- For tests

    std::optional<Answer> nextAnswer;  // in place of the question
    // Seconds of real time until a purchase is reported. Who loses the connection may hear of it after all.
    std::optional<float> reportedAfter;
    // Confirmations get lost, as when the game ends right before one.
    bool isDeaf = false;

    struct Sale {
        std::string product, transaction;
        bool confirmed = false;
    };

private:
    const Product* Find(const std::string& id) const;
    void Ask(const Product& product, std::function<void(Answer)> then) const;
    void Take(const Product& product, Answer answer);
    Sale& Sell(const Product& product);
    void Report(const Sale& sale, double seconds);
    void Later(double seconds, std::function<void()> answer);
    void WriteBooks() const;

    std::vector<Product> products;
    Listener* listener = nullptr;
    // Paid for: what is open, and what the player has for good.
    std::vector<Sale> books;
    struct Waiting {
        double time;
        std::function<void()> answer;
    };
    std::vector<Waiting> waiting;
};
BOOST_DESCRIBE_STRUCT(DesktopStore::Sale, (), (product, transaction, confirmed))

}  // namespace game
