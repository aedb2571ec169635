#pragma once
// What the game is seen on: a window, or, on a machine without a display, a hidden picture of the same kind.
// Everything that is drawn with needs a Display, and must go before it does.

#include <SDL.h>

#include <string>

#include "engine/draw/Target.h"

namespace engine {

class Display {
public:
    struct Options {
        std::string title = "Whiskerholm";
        int width = 1280, height = 720;
        bool hidden = false;       // no window, even where one could be had
        bool smoothEdges = false;  // also while hidden: for pictures that people look at
    };

    // Opens the window, or the hidden picture when asked for it or when there is no display to open a window on.
    // Throws std::runtime_error, with a sentence for the player, when neither can be had.
    explicit Display(const Options& options);
    Display() : Display(Options{}) {}
    ~Display();
    Display(const Display&) = delete;
    Display& operator=(const Display&) = delete;

    // Whether nobody can see it.
    bool Hidden() const { return hidden; }

    // The picture that is drawn on, with its size in pixels, which changes when the player resizes the window.
    Target Screen() const;

    // How many pixels lie side by side in one unit of window and touch positions; 2 on many fine screens.
    float PixelScale() const;

    // Pixels per inch.
    float Density() const;

    // Shows what was drawn since the last call.
    void Swap();

    // What has been drawn since the last swap.
    Bitmap ReadPixels() const { return Screen().ReadPixels(); }

    SDL_Window* Window() const { return window; }

private:
    bool Open(const Options& options);
    void Close();

    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool hidden = false;
};

}  // namespace engine
