/*
 * Sells products without a real store and keeps the sales in a file. Buy gets an answer from
 * nextAnswer or from a question, and Take turns it into a sale or a failure. Whatever the listener
 * is to hear waits in a queue that Update empties, so without calls of Update it hears nothing. A
 * sale stays open in the books until Confirm, and Initialize reports open ones again at the next
 * start.
 */
#include "game/app/device/DesktopStore.h"

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/core/Build.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/data/JsonText.h"
#include "game/app/device/DesktopStandIns.h"

namespace game {

using namespace engine;

namespace {
constexpr const char* storeBooks = "store.json";
constexpr float usualWait = 0.5f;  // seconds, as if somebody had to be asked
}  // namespace

void DesktopStore::Initialize(std::vector<Product> offered, Listener& whoListens) {
    products = std::move(offered);
    // Only the address is kept, so the listener has to live as long as answers may still come.
    listener = &whoListens;
    const DataFolder* files = Engine::Current().files.get();
    const std::optional<std::string> written = files ? files->Read(storeBooks) : std::nullopt;
    if (written) books = TryReadJson<std::vector<Sale>>(*written).value_or(std::vector<Sale>());
    // Queued before the open sales. Update keeps the order of what is due, so the listener hears
    // that the store is ready before it hears of any purchase.
    Later(0, [this] { listener->OnInitialized(); });
    for (const Sale& sale : books)
        if (!sale.confirmed) Report(sale, 0);
}

const Purchasing::Product* DesktopStore::Find(const std::string& id) const {
    const auto found = std::find_if(products.begin(), products.end(), [&](const Product& p) { return p.id == id; });
    return found == products.end() ? nullptr : &*found;
}

std::optional<Purchasing::Price> DesktopStore::PriceOf(const std::string& id) const {
    const Product* product = Find(id);
    if (!product) return std::nullopt;
    // Rounds, because 4.99 * 100 may come out just below 499 and would otherwise lose a cent. For
    // 405 cents, 405 / 100 is 4, and 100 + 5 gives "105", whose last two digits "05" keep the
    // zero.
    const auto cents = std::lround(product->dollars * 100);
    const std::string behindPoint = std::to_string(100 + cents % 100).substr(1);
    return Price{Format(Texts::Get("Simulated/Price"), cents / 100, behindPoint), Texts::Get("Simulated/Currency")};
}

void DesktopStore::Buy(const std::string& id) {
    const Product* product = Find(id);
    if (!product) return Later(0, [this, id] { listener->OnPurchaseFailed(id, Failure::ProductUnavailable); });
    // Nobody pays twice for what lasts. The game may have lost it, and hears of it again.
    const auto owned = std::find_if(books.begin(), books.end(), [&](const Sale& sale) { return sale.product == id; });
    // Holds for confirmed and open sales alike, and leaves nextAnswer for another purchase. A
    // consumable may be bought again while an earlier sale of it is still open.
    if (product->type == ProductType::NonConsumable && owned != books.end()) return Report(*owned, usualWait);

    if (nextAnswer) return Take(*product, *std::exchange(nextAnswer, {}));
    // The pointer leads into the list of products, so Initialize must not replace that list while
    // the question is open.
    Ask(*product, [this, product](Answer answer) { Take(*product, answer); });
}

void DesktopStore::Take(const Product& product, Answer answer) {
    // Taken out for this purchase whatever the answer is, so that a delay never reaches the next
    // one.
    const std::optional<float> seconds = std::exchange(reportedAfter, {});
    const auto fail = [&](Failure reason) {
        Later(usualWait, [this, id = product.id, reason] { listener->OnPurchaseFailed(id, reason); });
    };
    switch (answer) {
        case Answer::Buys:
            return Report(Sell(product), seconds.value_or(usualWait));
        case Answer::Cancels:
            return fail(Failure::UserCancelled);
        case Answer::IsRefused:
            return fail(Failure::PaymentDeclined);
        case Answer::LosesConnection:
            fail(Failure::Unknown);
            // The failure is already queued, yet the sale enters the books as open. With
            // reportedAfter at 2, the listener hears of the failure after 0.5 seconds and of the
            // purchase after 2; without it, only Initialize at the next start reports the sale.
            const Sale& sale = Sell(product);
            if (seconds) Report(sale, *seconds);
            return;
    }
}

void DesktopStore::Ask(const Product& product, std::function<void(Answer)> then) const {
    const std::string question =
        Format(Texts::Get("Simulated/Purchase/Question"), product.title, PriceOf(product.id)->text);
    // What else can happen is for engineers to try.
    std::vector<std::string> answers;
    // These stand in the order of the enum Answer, because the number of the answer is cast to it
    // below. Outside development only the first two are offered.
    for (const char* answer : {"Buy", "Cancel", "Refused", "ConnectionLost"})
        if (answers.size() < 2 || Build::development)
            answers.push_back(Texts::Get(Format("Simulated/Purchase/{0}", answer)));
    AskOutsideTheGame({question, std::move(answers), [then = std::move(then)](int answer) {
                           then(answer == PhoneQuestion::none ? Answer::Cancels : static_cast<Answer>(answer));
                       }});
}

DesktopStore::Sale& DesktopStore::Sell(const Product& product) {
    // No other sale has that name, on no device.
    const DataFolder* files = Engine::Current().files.get();
    // Confirm finds a sale by this name alone, so it has to be unique among the books.
    const std::string transaction =
        Format("{0}-{1}-{2}", files ? files->DeviceId() : "", Time::UtcNow().Ticks(), static_cast<int>(books.size()));
    books.push_back({product.id, transaction, false});
    // Written before anybody hears of the sale: if the game ends before the report, the next start
    // still finds it.
    WriteBooks();
    return books.back();
}

void DesktopStore::Report(const Sale& sale, double seconds) {
    // Copies both names, since the books may grow or lose this sale before the report is due.
    Later(seconds,
          [this, purchase = Purchase{sale.product, sale.transaction}] { listener->ProcessPurchase(purchase); });
}

void DesktopStore::Later(double seconds, std::function<void()> answer) {
    waiting.push_back({Time::Real() + seconds, std::move(answer)});
}

void DesktopStore::Update() {
    // What is due leaves the queue before any of it runs, because an answer may buy again and so
    // add to the queue while it would be read. What is added that way waits for the next Update.
    const auto isDue = [](const Waiting& one) { return one.time <= Time::Real(); };
    const auto later = std::stable_partition(waiting.begin(), waiting.end(), isDue);
    const std::vector<Waiting> due(std::make_move_iterator(waiting.begin()), std::make_move_iterator(later));
    waiting.erase(waiting.begin(), later);
    for (const Waiting& one : due) one.answer();
}

void DesktopStore::Confirm(const Purchase& purchase) {
    if (isDeaf) return;
    const auto sale = std::find_if(books.begin(), books.end(),
                                   [&](const Sale& one) { return one.transaction == purchase.transaction; });
    if (sale == books.end()) return;
    const Product* product = Find(sale->product);
    sale->confirmed = true;
    // A used-up product, or one no longer offered, leaves the books. Any other stays as confirmed,
    // so that Buy can report it again without asking for payment.
    if (!product || product->type == ProductType::Consumable) books.erase(sale);
    WriteBooks();
}

void DesktopStore::WriteBooks() const {
    const DataFolder* files = Engine::Current().files.get();
    if (files) files->Write(storeBooks, WriteJson(books, JsonForm::Plain));
}

}  // namespace game
