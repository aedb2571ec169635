#pragma once
// A long-lived manager whose object stands at the top and survives scene changes.

#include "game/app/modules/BetterSingleton.h"

namespace game {

template <class T>
class PersistentSingleton : public BetterSingleton<T> {
protected:
    // Whether the object leaves its parent first.
    virtual bool MakeParent() const { return true; }

    void Register() override {
        if (this->InstanceIsNull() && (MakeParent() || !this->Object().Parent())) this->Object().KeepAcrossScenes();
        BetterSingleton<T>::Register();
    }
};

}  // namespace game
