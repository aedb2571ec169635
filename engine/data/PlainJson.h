#pragma once
// Saved records as JSON text, without a tree in between: the same text as that of WriteJson in its plain form, in a
// fraction of the time. For long lists that are saved with every change.

#include <charconv>
#include <concepts>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/math/Color.h"

namespace engine {

class PlainJson {
public:
    template <class T>
    static std::string Text(const T& value) {
        PlainJson json;
        json.Add(value);
        return std::move(json.text);
    }

private:
    void Add(bool value) { text += value ? "true" : "false"; }
    void Add(float value);
    void Add(const std::string& value);
    void Add(const Color& value);

    template <std::integral T>
    void Add(T value) {
        char digits[24];
        text.append(digits, std::to_chars(digits, std::end(digits), value).ptr);
    }
    template <DescribedEnum T>
    void Add(T value) {
        Add(static_cast<std::underlying_type_t<T>>(value));
    }

    // None becomes null.
    template <class T>
    void Add(const std::shared_ptr<T>& value) {
        static_assert(!std::is_polymorphic_v<T>, "the text would not name the class");
        value ? Add(*value) : void(text += "null");
    }
    template <class T>
    void Add(const std::vector<T>& list) {
        char before = '[';
        for (const T& item : list) {
            text += std::exchange(before, ',');
            Add(item);
        }
        text += list.empty() ? "[]" : "]";
    }
    template <Described T>
    void Add(const T& value) {
        static const std::vector<std::string> names = QuotedNames<T>();
        text += '{';
        size_t next = 0;
        ForEachField(value, [&](auto, const auto& field) {
            text += names[next++];
            Add(field);
        });
        text += '}';
    }
    // What stands before each field: "name": and from the second one on a comma.
    template <Described T>
    static std::vector<std::string> QuotedNames() {
        std::vector<std::string> names;
        ForEachFieldOf<T>(
            [&](auto field) { names.push_back((names.empty() ? "\"" : ",\"") + std::string(field.name) + "\":"); });
        return names;
    }

    std::string text;
};

}  // namespace engine
