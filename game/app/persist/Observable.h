#pragma once
// A value that tells when it changes. It reads like a plain value:
//
//   Observable<int> guests = 3;
//   guests.AddObserver(this, &Door::CountChanged);
//   guests += 1;
//   if (guests > 3) ...

#include "engine/core/Event.h"
#include "engine/data/DateTime.h"
#include "engine/data/Format.h"
#include "engine/math/SaturatedSum.h"

namespace game {

template <class T>
class Observable {
public:
    using ValueType = T;

    Observable() = default;
    Observable(T value) : value(std::move(value)) {}
    virtual ~Observable() = default;
    Observable(const Observable&) = delete;

    const T& Value() const { return value; }
    operator const T&() const { return value; }

    // Observers hear of every real change, and read the new value.
    Observable& operator=(T other) {
        if (value == other) return *this;
        value = std::move(other);
        Changed();
        onValueChanged();
        return *this;
    }
    Observable& operator=(const Observable& other) { return *this = other.value; }
    // A balance doesn't turn over.
    Observable& operator+=(const T& more) {
        if constexpr (std::is_same_v<T, int32_t>)
            return *this = engine::SaturatedSum(value, more);
        else
            return *this = value + more;
    }
    Observable& operator-=(const T& less) { return *this = value - less; }

    // An object and its method, or an object and a function. They are called in the order in which they were added.
    template <class... Observer>
    auto AddObserver(Observer&&... observer) {
        return onValueChanged.Add(std::forward<Observer>(observer)...);
    }
    template <class... Observer>
    void RemoveObserver(Observer&&... observer) {
        onValueChanged.Remove(std::forward<Observer>(observer)...);
    }

    // The value as text: "True", "1250".
    std::string ToString() const {
        if constexpr (std::is_same_v<T, engine::DateTime>)
            return value.Text();
        else
            return engine::FormatValue(value).Text();
    }

    // The value that a text such as "PlayerCurrency.Coins" names: see ObservableNames.
    static Observable& Find(const std::string& parameter);

protected:
    // Comes before all observers.
    virtual void Changed() {}

    T value{};

private:
    engine::Event<> onValueChanged;
};

// The plain Observable that a reference to one of any kind leads to.
template <class Reference>
using ObservableOf = Observable<typename std::remove_reference_t<Reference>::ValueType>;

}  // namespace game
