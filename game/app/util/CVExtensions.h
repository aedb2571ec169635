#pragma once
// Small things to do with lists, angles, the tree of objects, and pictures.

#include <functional>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "engine/math/Color.h"
#include "engine/paint/Bitmap.h"

namespace engine {
class Collider;
class Layer;
}  // namespace engine

namespace game {

class CVExtensions {
    using SceneObject = engine::SceneObject;

public:
    // --- Objects

    // Destroys everything below an object.
    static void ClearChildren(SceneObject& object);
    // Puts the children in the order of their names, whatever their case.
    static void SortChildrenAlphabetically(SceneObject& object);

    // Puts the colliders of an object on a layer, on request with those of everything below it.
    static void SetLayer(SceneObject& object, engine::Layer layer, bool includeChildren);
    // Does something while no ray finds the collider.
    static void IgnoringRaycast(engine::Collider& collider, const std::function<void()>& action);

    // --- Angles

    // The angle of a direction, counted from the one to the right towards the one upwards.
    static float AngleRadians(engine::Vector2 vec) { return std::atan2(vec.y, vec.x); }
    static float Angle(engine::Vector2 vec) { return glm::degrees(AngleRadians(vec)); }
    // Keeps an angle between two others, which are seen from `clampAroundAngle`. The result is a full turn further.
    static float ClampAngle(float currentValue, float minAngle, float maxAngle, float clampAroundAngle = 0);

    // --- Lists. Each throws std::out_of_range for an empty one.

    template <class List>
    static auto& RandomItem(List& list) {
        return engine::Random::Pick(list);
    }
    template <class T>
    static T RemoveRandom(std::vector<T>& list) {
        T* picked = &RandomItem(list);
        T item = std::move(*picked);
        list.erase(list.begin() + (picked - list.data()));
        return item;
    }
    template <class T>
    static T RemoveLast(std::vector<T>& list) {
        T item = std::move(list.at(list.size() - 1));
        list.pop_back();
        return item;
    }
    template <class List>
    static void Shuffle(List& list) {
        engine::Random::Shuffle(list);
    }
    // Where the first equal item stands; the default, with a line in the log, when there is none.
    template <class T>
    static int GetItemIndex(const std::vector<T>& list, const T& searchItem, int defaultIndex = 0) {
        const auto found = std::find(list.begin(), list.end(), searchItem);
        if (found != list.end()) return static_cast<int>(found - list.begin());
        engine::Log::Error("Item not found!");
        return defaultIndex;
    }

    // --- Maps

    // The value of a key; for a missing one an empty value, which is not added.
    template <class Map>
    static typename Map::mapped_type GetOrDefault(const Map& map, const typename Map::key_type& key) {
        const auto found = map.find(key);
        return found == map.end() ? typename Map::mapped_type() : found->second;
    }
    template <class Map>
    static void AddCollection(Map& to, const Map& from, bool overwriteExisting) {
        for (const auto& [key, value] : from)
            if (!to.try_emplace(key, value).second && overwriteExisting) to[key] = value;
    }

    // --- Pictures

    enum class ImageFilterMode { Nearest, Biliner, Average };

    // The picture in another size, such as a quarter of it for a thumbnail.
    static engine::Bitmap ResizeTexture(const engine::Bitmap& source, ImageFilterMode filterMode, float scale);
    // "#FF7F00"
    static std::string ColorToHTML(const engine::Color& colour);
};

}  // namespace game
