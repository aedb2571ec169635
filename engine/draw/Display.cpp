/*
 * Opens an SDL window with an OpenGL ES 3 context, or, when that fails or a hidden picture is
 * asked for, the same on SDL's offscreen driver. The constructor goes from Open to Close and then
 * to a second Open, so Open may stop halfway and leave tidying up to its caller. Afterwards SDL is
 * asked for the sizes at each call, so they stay right when the player resizes the window.
 */
#include "engine/draw/Display.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Memory.h"

namespace engine {

namespace {

constexpr int leastWidth = 640, leastHeight = 360;  // below that, nobody could read or hit anything

struct Frame {
    int top = 0, left = 0, bottom = 0, right = 0;
};

// The title and the edges that the desktop puts around a window. It does so in a moment.
Frame FrameOf(SDL_Window* window) {
    constexpr int moments = 50, moment = 10;  // milliseconds
    Frame frame;
    for (int i = 0; i < moments; ++i) {
        const bool isKnown =
            SDL_GetWindowBordersSize(window, &frame.top, &frame.left, &frame.bottom, &frame.right) == 0;
        // An error ends the wait at once. Four zeros count as not known yet, so a window that has
        // no edges at all waits the full 50 times 10 milliseconds.
        if (!isKnown || frame.top + frame.left + frame.bottom + frame.right > 0) break;
        SDL_Delay(moment);
        // The desktop's answer comes in as an event, which SDL has to take in before the next
        // question.
        SDL_PumpEvents();
    }
    return frame;
}

// Makes a window that is too large for what the desktop leaves free smaller, in the same shape, and puts it in the
// middle.
void FitIntoDesktop(SDL_Window* window) {
    constexpr int anyFrame = 100;  // no title and edges are higher or wider together
    SDL_Rect free{};
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    // The index is negative when SDL can't tell the display; the first one is taken then.
    if (SDL_GetDisplayUsableBounds(std::max(SDL_GetWindowDisplayIndex(window), 0), &free) != 0) return;
    // Spares the wait in FrameOf where there is room to spare: 1280 by 720 passes on 1920 by 1040,
    // since 1380 and 820 still fit.
    if (width + anyFrame <= free.w && height + anyFrame <= free.h) return;

    const Frame frame = FrameOf(window);
    const int across = free.w - frame.left - frame.right, up = free.h - frame.top - frame.bottom;
    if (across <= 0 || up <= 0 || (width <= across && height <= up)) return;
    // One factor for both directions keeps the shape. If 1280 by 720 has to go into 1200 by 540,
    // the factors are 0.9375 and 0.75, and the smaller one gives 960 by 540.
    const double part = std::min(static_cast<double>(across) / width, static_cast<double>(up) / height);
    width = static_cast<int>(width * part);
    height = static_cast<int>(height * part);
    SDL_SetWindowSize(window, width, height);
    SDL_SetWindowPosition(window, free.x + frame.left + (across - width) / 2, free.y + frame.top + (up - height) / 2);
}

}  // namespace

Display::Display(const Options& options) {
    KeepMemoryAtHand();
    if (!options.hidden && Open(options)) return;
    // Has to be read before Close, whose SDL calls may replace the message.
    std::string problem = options.hidden ? "" : SDL_GetError();
    Close();

    // The highest priority, so that a driver named in the environment doesn't win over it. SDL
    // reads it in Open, and it is taken back below whether that went well or not.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    bool opened = Open(options);
    if (!opened) problem += (problem.empty() ? "" : "; ") + std::string(SDL_GetError());
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    if (opened) return;

    // C++ runs no destructor for an object whose constructor throws, so what the second try left
    // is given back here.
    Close();
    throw std::runtime_error(
        "Nothing can be drawn on this machine: it offers neither a window nor a hidden picture with "
        "OpenGL ES 3 (" +
        problem + ").");
}

Display::~Display() {
    Close();
}

bool Display::Open(const Options& options) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    // Asks for the driver in use, not for the option, because the environment can choose the
    // offscreen one as well.
    hidden = std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen";

    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    // SDL heeds these only if they are set before the window is made.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // the house is drawn elsewhere, and then copied
    window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width,
                              options.height, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) return false;
    context = SDL_GL_CreateContext(window);
    if (!context) return false;
    SDL_GL_SetSwapInterval(hidden ? 0 : 1);
    if (hidden) return true;
    SDL_SetWindowMinimumSize(window, leastWidth, leastHeight);
    FitIntoDesktop(window);
    return true;
}

// Copes with whatever a broken-off Open left, and with a second call, as the pointers are cleared.
// The context goes before the window it was made for.
void Display::Close() {
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    context = nullptr;
    window = nullptr;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Target Display::Screen() const {
    Target screen;
    SDL_GL_GetDrawableSize(window, &screen.width, &screen.height);
    return screen;
}

float Display::PixelScale() const {
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    return width > 0 ? static_cast<float>(Screen().width) / static_cast<float>(width) : 1;
}

float Display::Density() const {
    float density = 0;
    const bool known = SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &density, nullptr, nullptr) == 0;
    // Without a usable answer, 96 for each unit of the window is assumed: 192 where two pixels
    // make one unit.
    return known && density > 0 ? density : 96 * PixelScale();
}

void Display::Swap() {
    SDL_GL_SwapWindow(window);
}

}  // namespace engine
