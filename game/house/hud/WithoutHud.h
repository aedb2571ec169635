#pragma once
// Hides all that lies along the edges of the house, for as long as it lives.

namespace game {

class WithoutHud {
public:
    WithoutHud() { Show(false); }
    ~WithoutHud() { Show(true); }
    WithoutHud(const WithoutHud&) = delete;

private:
    static void Show(bool show);
};

}  // namespace game
