/*
 * Owns what a running game needs, its files, clock and window, and moves it through boot, frames
 * and teardown. open() prepares files and window once and then boots; frame() does one round of
 * events, clock, game step and presenting. A restart is kill() followed by boot(), with the window
 * left open and the frame count going on. Storage and clocks hold plain pointers to members of the
 * host, so they have to be detached or redirected before those members go.
 */
#include "engine/host/game_host.h"

#include <cstdio>

#include "engine/audio/sound.h"
#include "engine/audio/sound_clip.h"
#include "engine/base/heap.h"
#include "engine/device/device.h"
#include "engine/host/frame_loop.h"
#include "engine/input/input.h"
#include "engine/motion/motion.h"
#include "engine/net/http.h"
#include "engine/render/canvas.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/storage/folder.h"
#include "engine/storage/preferences.h"
#include "engine/storage/storage.h"
#include "engine/ui/pointers.h"

namespace {
// What the heap needs with a page open over the lobby. It grows to that behind the loading screens.
constexpr size_t HEAP_BYTES_IN_PLAY = 84 << 20;
}  // namespace

game_host::game_host(const launch_plan& in_plan, options in_options)
    : plan_(in_plan), options_(std::move(in_options)) {
    on(window::event_pause, [] { device::set_focus(false); });
    on(window::event_resume, [] { device::set_focus(true); });
    on(window::event_focus, pointers::set_focus);
}

// The scenes go first and the plan ends second, while storage and clocks still work. Both are
// detached last, just before the members they point to are destroyed.
game_host::~game_host() {
    window::hide();
    scenes::clear();
    // open() can fail before boot() has started the plan, and then there is nothing to end.
    if (is_booted_) plan_.end();
    sound::close_device();
    window::close();
    storage::use(nullptr);
    clocks::use(nullptr);
}

bool game_host::open() {
    if (options_.data_folder.empty()) {
        files_ = std::make_unique<memory_folder>();
    } else {
        // With fixed steps a save ends in the frame that began it, so that a seed gives the same game on any
        // disk.
        const bool is_synced = !options_.uses_fixed_steps;
        auto disk = std::make_unique<disk_folder>(options_.data_folder, is_synced);
        // take() gives an empty string on success. Otherwise the text is the reason, and the game
        // doesn't start.
        if (std::string problem = disk->take(); !problem.empty()) {
            std::fprintf(stderr, "%s\n", problem.c_str());
            return false;
        }
        files_ = std::move(disk);
    }
    if (!window::open(options_.window)) {
        if (!options_.window.is_headless) std::fputs("The game needs a desktop. None was found.\n", stderr);
        return false;
    }
    if (!options_.window.is_headless) sound::open_device();
    frame_loop::set_managers(plan_.update_managers);
    return boot();
}

// Clock and storage are set before the plan starts, so that its start can already read the
// player's files.
bool game_host::boot() {
    clocks::use(options_.uses_fixed_steps ? &clock_ : nullptr);
    storage::use(files_.get());
    plan_.start();
    is_booted_ = true;
    if (options_.shown_template.empty()) {
        plan_.open();
        return is_running_ = true;
    }
    plan_.skip_first_scene();
    const prefab* shown = prefab::find(options_.shown_template);
    node* screen = scenes::root().add_child("sheet");
    screen->add<rectangle>();
    screen->add<canvas>();
    // An unknown template leaves the host not running, and open() returns false.
    return is_running_ = shown && shown->make(*screen);
}

bool game_host::frame() {
    // Once this is false the events are no longer read, and later calls return false until a boot
    // or a resize sets it again.
    is_running_ = is_running_ && window::read_events();
    if (!is_running_) return false;
    ++frame_count_;
    clock_.pass(FRAME_SEC);
    profile ? profile->step() : frame_loop::step();
    const bool has_pixels = profile || !options_.window.is_headless;
    // The heap grows only behind a loading screen, and not at all in a headless run without a
    // profile.
    if (has_pixels && plan_.is_loading()) heap::grow_towards(HEAP_BYTES_IN_PLAY);
    window::present();
    if (after_frame) after_frame();
    return true;
}

bool game_host::seconds(double in_seconds) {
    // Part of a frame counts as a whole one: 0.02 s runs two frames. The margin of a hundredth of
    // a frame keeps the rounding errors of the subtraction from adding one, so 0.05 s runs three.
    for (double left = in_seconds; left > FRAME_SEC / 100; left -= FRAME_SEC) {
        if (!frame()) return false;
    }
    return true;
}

bool game_host::restart() {
    // Taken before the teardown, so that the clips keep an owner while the old game lets go of
    // them.
    sounds_ = sound_clip::all();
    kill();
    return boot();
}

bool game_host::restart_as_new_player() {
    // Refused before anything is torn down, so the running game goes on untouched.
    if (!options_.data_folder.empty()) return false;
    kill();
    // The old folder can be replaced here because kill() has detached storage from it.
    files_ = std::make_unique<memory_folder>();
    return boot();
}

void game_host::leave_disk() {
    // Emptying the option makes a second call return at once, and lets restart_as_new_player()
    // work from now on.
    if (std::exchange(options_.data_folder, {}).empty()) return;
    // Changes still held back have to reach the files before they are listed and copied, or the
    // copy would lack them.
    preferences::flush();
    storage::wait();
    auto copy = std::make_unique<memory_folder>();
    for (const std::string& name : storage::list()) copy->files[name] = storage::read(name).value_or("");
    // Storage moves to the copy first, since the next line destroys the folder it used until now.
    storage::use(copy.get());
    files_ = std::move(copy);
}

// Leaves storage detached; boot() attaches it again. The scenes are cleared before the plan ends,
// as in the destructor.
void game_host::kill() {
    // What the old game still writes or sends while it is torn down goes nowhere.
    storage::use(nullptr);
    http::use(nullptr);
    scenes::clear();
    plan_.end();
    folded_calls::clear();
    motion::clear();
    input::clear();
    pointers::clear();
    sound::clear();
    device::use({});
    window::read_events();  // drops the quit request of the teardown
}

void game_host::open_scene(const std::string& in_name) {
    plan_.skip_first_scene();
    scenes::load(in_name);
}

bool game_host::resize(vec2 in_pixels) {
    options_.window.size = in_pixels;
    window::close();  // an offscreen surface can't change its size
    // The new size stays in the options. If the window can't be opened again, the host counts as
    // no longer running.
    return is_running_ = window::open(options_.window);
}
