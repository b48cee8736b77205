#include "engine/host/window.h"

#include <SDL.h>

#include <algorithm>
#include <cctype>
#include <csignal>
#include <optional>
#include <utility>

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/host/returned_keys.h"
#include "engine/input/input.h"
#include "engine/render/canvas.h"
#include "engine/render/gpu/gpu_rasterizer.h"
#include "engine/render/image.h"
#include "engine/render/renderer.h"
#include "engine/render/sprite.h"

#ifdef SDL_VIDEO_DRIVER_X11
#include <SDL_syswm.h>
#endif

namespace {

constexpr SDL_FingerID FREE_FINGER = -1;

struct window_state {
    SDL_Window* shown = nullptr;
    SDL_GLContext context = nullptr;
    edges covered;
    std::vector<SDL_FingerID> fingers;  // indexed by the game's finger number, or FREE_FINGER
    double next_frame = 0;
    bool is_headless = false;
    bool is_typing = false;  // a text field has the focus
    SDL_Rect text_place{};   // as last passed to SDL
};
window_state opened;

bool fail_to_open(std::string_view in_what) {
    log_error("window", "{}: {}", in_what, SDL_GetError());
    window::close();
    return false;
}

double seconds_now() {
    return static_cast<double>(SDL_GetPerformanceCounter()) /
           static_cast<double>(SDL_GetPerformanceFrequency());
}

vec2 pixels_of_window() {
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(opened.shown, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

// The game is painted for shapes from a tall phone to a tablet. Any other window gets bars.
vec2 pixels_of_screen() {
    constexpr float WIDEST = 3.0f / 4, NARROWEST = 9.0f / 21;
    vec2 all = pixels_of_window();
    return {std::min(all.x, std::floor(all.y * WIDEST)), std::min(all.y, std::ceil(all.x / NARROWEST))};
}

vec2 from_window_to_screen(vec2 in_pixels) {
    return in_pixels - (pixels_of_window() - pixels_of_screen()) / 2;
}

void report_size() {
    vec2 size = pixels_of_screen();
    const edges& off = opened.covered;
    renderer::set_screen(size);
    renderer::set_window(pixels_of_window());
    renderer::set_safe_area({off.left, off.bottom, size.x - off.horizontal(), size.y - off.vertical()});
}

// SDL positions start at the upper left, in window units for the mouse and 0 to 1 for fingers.
vec2 place_of_mouse(int in_x, int in_y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(opened.shown, &width, &height);
    vec2 size = pixels_of_window();
    return from_window_to_screen(
        {(static_cast<float>(in_x) + 0.5f) * size.x / static_cast<float>(width),
         size.y - (static_cast<float>(in_y) + 0.5f) * size.y / static_cast<float>(height)});
}
vec2 place_of_finger(const SDL_TouchFingerEvent& in_event) {
    return from_window_to_screen(vec2{in_event.x, 1 - in_event.y} * pixels_of_window());
}

int number_of_finger(SDL_FingerID in_finger) {
    auto& all = opened.fingers;
    auto found = std::find(all.begin(), all.end(), in_finger);
    if (found == all.end()) found = std::find(all.begin(), all.end(), FREE_FINGER);
    if (found == all.end()) found = all.insert(found, FREE_FINGER);
    *found = in_finger;
    return static_cast<int>(found - all.begin());
}

// In a layout without Latin letters, such as the Russian one, shortcuts are on the keys of the Latin letters.
SDL_Keycode latin_key(const SDL_Keysym& in_key) {
    const bool is_letter_key = in_key.scancode >= SDL_SCANCODE_A && in_key.scancode <= SDL_SCANCODE_Z;
    const bool is_latin = in_key.sym < 0x80 || (in_key.sym & SDLK_SCANCODE_MASK);
    return is_letter_key && !is_latin ? SDLK_a + (in_key.scancode - SDL_SCANCODE_A) : in_key.sym;
}

std::string name_of_key(SDL_Keycode in_key) {
    if (in_key == SDLK_RETURN || in_key == SDLK_KP_ENTER) return "enter";
    if (in_key == SDLK_AC_BACK) return "escape";  // Android's back button
    std::string name = SDL_GetKeyName(in_key);
    for (char& each : name)
        each = each == ' ' ? '_' : static_cast<char>(std::tolower(static_cast<unsigned char>(each)));
    return name;
}

void paste_clipboard() {
    char* text = SDL_GetClipboardText();
    input::paste(text);
    SDL_free(text);
}

void take_event(const SDL_Event& in_event) {
    switch (in_event.type) {
        case SDL_WINDOWEVENT:
            if (in_event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) report_size();
            if (in_event.window.event == SDL_WINDOWEVENT_EXPOSED) renderer::look_again();
            if (in_event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) window::event_focus.raise(true);
            if (in_event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
                // The button's release goes to the other window, so a held item would stick to the mouse.
                input::cancel_touches();
                input::type_composed();
                window::event_focus.raise(false);
            }
            break;
        case SDL_MOUSEMOTION:
            input::touch_move(0, place_of_mouse(in_event.motion.x, in_event.motion.y));
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            bool is_down = in_event.type == SDL_MOUSEBUTTONDOWN;
            vec2 place = place_of_mouse(in_event.button.x, in_event.button.y);
            if (in_event.button.button == SDL_BUTTON_LEFT)
                is_down ? input::touch_down(0, place, touch::tool::MOUSE) : input::touch_up(0, place);
            if (in_event.button.button == SDL_BUTTON_RIGHT)
                is_down ? input::key_down("right_mouse") : input::key_up("right_mouse");
            break;
        }
        case SDL_MOUSEWHEEL: input::turn_wheel(in_event.wheel.preciseY); break;
        case SDL_FINGERDOWN:
            input::touch_down(number_of_finger(in_event.tfinger.fingerId), place_of_finger(in_event.tfinger));
            break;
        case SDL_FINGERMOTION:
            input::touch_move(number_of_finger(in_event.tfinger.fingerId), place_of_finger(in_event.tfinger));
            break;
        case SDL_FINGERUP: {
            int number = number_of_finger(in_event.tfinger.fingerId);
            input::touch_up(number, place_of_finger(in_event.tfinger));
            opened.fingers[static_cast<size_t>(number)] = FREE_FINGER;
            break;
        }
        case SDL_KEYDOWN: {
            const SDL_Keycode key = latin_key(in_event.key.keysym);
            input::key_down(name_of_key(key));
            if (key == SDLK_v && (in_event.key.keysym.mod & KMOD_CTRL)) paste_clipboard();
            break;
        }
        case SDL_KEYUP: input::key_up(name_of_key(latin_key(in_event.key.keysym))); break;
        case SDL_TEXTINPUT: {
            // A shortcut's letter isn't text, but only ASCII ones are left out by SDL. An input method that
            // is switched off by Ctrl+Space still commits what it has composed.
            const bool has_ctrl = input::is_held("left_ctrl") || input::is_held("right_ctrl");
            if (!has_ctrl || !input::composed().empty()) input::type(in_event.text.text);
            break;
        }
        case SDL_TEXTEDITING: input::compose(in_event.edit.text); break;
        case SDL_TEXTEDITING_EXT:  // a long one
            input::compose(in_event.editExt.text);
            SDL_free(in_event.editExt.text);
            break;
        default: break;
    }
}

// SDL reports a frame's keys first, and then what an input method commits, although a key that ends a
// composition comes after it. So the keys wait, with their own text: a single byte, unless it is the composed
// letter, which is a commit.
bool waits_for_commit(const SDL_Event& in_event) {
    const std::string& composed = input::composed();
    if (composed.empty()) return false;
    if (in_event.type != SDL_TEXTINPUT) return in_event.type == SDL_KEYDOWN || in_event.type == SDL_KEYUP;
    return std::string_view(in_event.text.text).size() == 1 && composed != in_event.text.text;
}

// A phone suspends the app as soon as this returns, so the event can't wait for the next frame.
int watch_pauses(void*, SDL_Event* in_event) {
    if (in_event->type == SDL_APP_WILLENTERBACKGROUND) {
        input::cancel_touches();
        window::event_pause.raise();
    }
    if (in_event->type == SDL_APP_DIDENTERFOREGROUND) {
        renderer::look_again();
        window::event_resume.raise();
    }
    return 0;
}

void show_icon(const std::string& in_sprite) {
    const sprite* icon = in_sprite.empty() ? nullptr : sprite::find(in_sprite);
    if (!icon) return;
    const image& drawn = *icon->pixels;
    std::vector<uint8_t> pixels(drawn.bytes());
    drawn.read(pixels);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), drawn.width, drawn.height, 32,
                                                              drawn.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(opened.shown, surface);
    SDL_FreeSurface(surface);
}

// What cpu_rasterizer has drawn, centred with dark bars around it.
void show_pixels(const uint32_t* in_pixels, int in_width, int in_height) {
    SDL_Surface* whole = SDL_GetWindowSurface(opened.shown);
    SDL_Surface* drawn = SDL_CreateRGBSurfaceWithFormatFrom(
        const_cast<uint32_t*>(in_pixels), in_width, in_height, 32, in_width * 4, SDL_PIXELFORMAT_RGB888);
    if (whole && drawn) {
        SDL_Rect place{(whole->w - in_width) / 2, (whole->h - in_height) / 2};
        if (whole->w > in_width || whole->h > in_height)
            SDL_FillRect(whole, nullptr, SDL_MapRGB(whole->format, 23, 18, 33));
        SDL_BlitSurface(drawn, nullptr, whole, &place);
        SDL_UpdateWindowSurface(opened.shown);
    }
    SDL_FreeSurface(drawn);
}

// GAME_RENDERER=gpu or cpu forces one of them, for tests.
std::string_view forced_renderer() {
    const char* forced = std::getenv("GAME_RENDERER");
    return forced ? forced : "";
}

// The desktop's scale factor, which each program on X11 has to apply by itself.
float scale_of_desktop() {
    float scale = 1;
#ifdef SDL_VIDEO_DRIVER_X11
    constexpr float USUAL_DPI = 96;
    const bool is_x11 = std::string_view(SDL_GetCurrentVideoDriver()) == "x11";
    if (Display* desktop = is_x11 ? XOpenDisplay(nullptr) : nullptr) {
        const char* dpi = XGetDefault(desktop, "Xft", "dpi");
        if (dpi) scale = std::clamp(static_cast<float>(std::atof(dpi)) / USUAL_DPI, 1.0f, 4.0f);
        XCloseDisplay(desktop);
    }
#endif
    return scale;
}

// Centred in what the desktop's panels leave free, and scaled down if that is too small.
SDL_Rect place_on_desktop(vec2 in_size) {
    constexpr float HEIGHT_SHARE = 0.91f;  // the rest is for the title bar, and a panel that isn't reported
    SDL_Rect free{};
    SDL_GetDisplayUsableBounds(0, &free);
    if (SDL_RectEmpty(&free)) SDL_GetDisplayBounds(0, &free);  // a work area on another screen only
    free.h = static_cast<int>(static_cast<float>(free.h) * HEIGHT_SHARE);
    in_size *=
        std::min({1.0f, static_cast<float>(free.w) / in_size.x, static_cast<float>(free.h) / in_size.y});
    const int width = static_cast<int>(in_size.x), height = static_cast<int>(in_size.y);
    return {free.x + (free.w - width) / 2, free.y + (free.h - height) / 2, width, height};
}

// SDL asks the window manager once to show a window, and then waits for ever. One that is just starting can
// miss that, so this asks again. A window on a workspace that isn't in view appears later, while the game
// goes on.
void show_window() {
#ifdef SDL_VIDEO_DRIVER_X11
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (SDL_GetWindowWMInfo(opened.shown, &info) && info.subsystem == SDL_SYSWM_X11) {
        constexpr int LOOK_EVERY_MS = 2, ASK_EVERY_MS = 500, LONGEST_MS = 5000;
        XWindowAttributes found{};
        for (int ms = 0; found.map_state == IsUnmapped; ms += LOOK_EVERY_MS) {
            if (ms == LONGEST_MS || SDL_QuitRequested()) return;
            if (ms % ASK_EVERY_MS == 0) XMapRaised(info.info.x11.display, info.info.x11.window);
            SDL_Delay(LOOK_EVERY_MS);
            XGetWindowAttributes(info.info.x11.display, info.info.x11.window, &found);
        }
    }
#endif
    SDL_ShowWindow(opened.shown);
}

// Creates the window, still hidden, and starts the renderer in it, with OpenGL or without.
bool start_in_window(const window::options& in_options, const SDL_Rect& in_place, bool in_uses_gpu) {
    // Without OpenGL, SDL takes pictures in window units, so the window can't have more pixels.
    const uint32_t flags = in_uses_gpu ? SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI : 0;
    opened.shown = SDL_CreateWindow(in_options.title.c_str(), in_place.x, in_place.y, in_place.w, in_place.h,
                                    flags | SDL_WINDOW_RESIZABLE | SDL_WINDOW_HIDDEN);
    if (!opened.shown) return false;
    if (!in_uses_gpu)
        return (in_options.is_headless || SDL_GetWindowSurface(opened.shown)) && renderer::start(show_pixels);
    opened.context = SDL_GL_CreateContext(opened.shown);
    return opened.context && (forced_renderer() == "gpu" || gpu_rasterizer::is_accelerated()) &&
           renderer::start();
}

void stop_in_window() {
    renderer::stop();
    if (opened.context) SDL_GL_DeleteContext(std::exchange(opened.context, nullptr));
    if (opened.shown) SDL_DestroyWindow(std::exchange(opened.shown, nullptr));
}

// With the GPU if there is one, else with the processor.
bool start_renderer(const window::options& in_options, const SDL_Rect& in_place) {
    const std::string_view forced = forced_renderer();
    if (forced == "gpu" || (forced.empty() && gpu_rasterizer::has_device())) {
        if (start_in_window(in_options, in_place, true)) return true;
        stop_in_window();
    }
    return forced != "gpu" && start_in_window(in_options, in_place, false);
}

// SDL turns SIGTERM into a quit request, but not the signal of a closed terminal. One that is ignored, as
// under nohup, stays ignored.
void end_cleanly_with_terminal() {
    auto before = std::signal(SIGHUP, SIG_IGN);
    if (before != SIG_IGN) std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
}

// Screen pixels from the lower left to window units from the upper left.
SDL_Rect place_in_window(const area& in_place) {
    int width = 1, height = 1;
    SDL_GetWindowSize(opened.shown, &width, &height);
    float units = static_cast<float>(height) / pixels_of_window().y;
    vec2 bars = (pixels_of_window() - pixels_of_screen()) / 2;
    return {static_cast<int>((in_place.x + bars.x) * units),
            height - static_cast<int>((in_place.top() + bars.y) * units),
            static_cast<int>(in_place.width * units), static_cast<int>(in_place.height * units)};
}

// Opens the keyboard or input method for the field that has the focus, and keeps the method's window at it.
void follow_text_field() {
    const area* field = input::text_place();
    const bool is_reset = input::take_method_reset();
    if (opened.is_typing && (!field || is_reset)) {
        SDL_StopTextInput();
        returned_keys::set_watching(false);
        opened.is_typing = false;
    }
    if (!field) return;
    SDL_Rect place = place_in_window(*field);
    if (opened.is_typing && SDL_RectEquals(&place, &opened.text_place)) return;
    opened.text_place = place;
    SDL_SetTextInputRect(&place);
    if (std::exchange(opened.is_typing, true)) return;
    SDL_StartTextInput();
    returned_keys::set_watching(true);
}

}  // namespace

bool window::open(const options& in_options) {
    if (in_options.is_headless) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // a click on the game from another window counts
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetHint(SDL_HINT_APP_NAME, in_options.title.c_str());  // in the volume mixer
    for (const char* each : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"})
        SDL_setenv(each, in_options.title.c_str(), 0);  // in the taskbar; by default the program's file name
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // the lobby may stay open all day
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "Portrait PortraitUpsideDown");
    end_cleanly_with_terminal();
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return fail_to_open("can't initialise video");
    // Without a display, SDL would silently fall back to an invisible driver.
    std::string_view driver = SDL_GetCurrentVideoDriver();
    if (!in_options.is_headless && (driver == "offscreen" || driver == "dummy")) {
        SDL_SetError("no visible video driver is available");
        return fail_to_open("can't open the display");
    }

    // Only Wayland needs OpenGL to show what the processor has drawn.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, driver == "wayland" ? "1" : "0");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

    const vec2 size = in_options.size == vec2{} ? canvas::REFERENCE * scale_of_desktop() : in_options.size;
    const SDL_Rect place = in_options.is_headless
                               ? SDL_Rect{0, 0, static_cast<int>(size.x), static_cast<int>(size.y)}
                               : place_on_desktop(size);
    if (!start_renderer(in_options, place)) return fail_to_open("can't create the window");
    constexpr int MIN_WIDTH = 270, MIN_HEIGHT = 480;
    if (!in_options.is_headless) {
        SDL_SetWindowMinimumSize(opened.shown, MIN_WIDTH, MIN_HEIGHT);
        show_icon(in_options.icon);
        show_window();
    }
    if (opened.context) SDL_GL_SetSwapInterval(in_options.is_headless ? 0 : 1);
    SDL_StopTextInput();
    SDL_AddEventWatch(watch_pauses, nullptr);

    opened.covered = in_options.covered;
    opened.is_headless = in_options.is_headless;
    renderer::set_watched(!in_options.is_headless);
    report_size();
    return true;
}

void window::close() {
    SDL_DelEventWatch(watch_pauses, nullptr);
    stop_in_window();
    opened = {};
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void window::hide() {
    if (opened.shown && !opened.is_headless) SDL_HideWindow(opened.shown);
}

bool window::read_events() {
    follow_text_field();
    bool goes_on = true;
    std::vector<SDL_Event> waiting;
    SDL_Event each;
    while (SDL_PollEvent(&each)) {
        returned_keys::take_event(each);
        if (each.type == SDL_QUIT)
            goes_on = false;
        else if (waits_for_commit(each))
            waiting.push_back(each);
        else
            take_event(each);
    }
    for (const SDL_Event& key : waiting) take_event(key);
    returned_keys::finish_events();
    return goes_on;
}

void window::leave() {
    SDL_Event wish{SDL_QUIT};
    SDL_PushEvent(&wish);
}

bool window::is_visible() {
    return !opened.shown || (SDL_GetWindowFlags(opened.shown) & SDL_WINDOW_MINIMIZED) == 0;
}

bool window::has_key(const std::string& in_name) {
    if (in_name == "enter" || in_name == "right_mouse") return true;
    std::string name = in_name;
    std::ranges::replace(name, '_', ' ');
    return name_of_key(SDL_GetKeyFromName(name.c_str())) == in_name;
}

void window::present() {
    if (opened.is_headless) return;
    // A minimised window isn't drawn, and its swap may wait for a second.
    if (opened.context && is_visible() && renderer::has_new_picture()) SDL_GL_SwapWindow(opened.shown);
    double frame = 1.0 / std::max(1, clocks::target_frame_rate());
    // A stall is not caught up.
    opened.next_frame = std::max(opened.next_frame + frame, seconds_now() - frame);
    double left = opened.next_frame - seconds_now();
    if (left > 0) SDL_Delay(static_cast<uint32_t>(left * 1000));
}
