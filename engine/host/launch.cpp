#include "engine/host/launch.h"

#include <cstdio>

#include "engine/assets/content.h"
#include "engine/audio/sound.h"
#include "engine/base/clocks.h"
#include "engine/device/device.h"
#include "engine/host/frame_loop.h"
#include "engine/host/play_file.h"
#include "engine/host/window.h"
#include "engine/render/canvas.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/storage/folder.h"
#include "engine/storage/storage.h"

namespace {

constexpr const char* LAUNCH_HELP =
    "  --headless            play without a window, as fast as the machine can\n"
    "  --play FILE           play FILE as a player would; the exit code tells whether all expectations held\n"
    "  --show TEMPLATE       open one template of content/prefab/ in place of the game\n"
    "  --size WIDTHxHEIGHT   of the screen, in pixels; 720x1280 unless told\n"
    "  --data FOLDER         where the player's files are; a played file begins as a new player unless told\n"
    "  --link ADDRESS        what a browser hands to the game when somebody comes back from it\n"
    "  --log                 write what the developers' log says\n";

struct launch_options {
    bool is_headless = false;
    bool wants_help = false;
    std::string play;
    std::string show;
    std::string data;
    vec2 size{720, 1280};
};

bool read_wishes(int in_count, char** in_arguments, launch_options& out) {
    for (int i = 1; i < in_count; ++i) {
        std::string_view name = in_arguments[i];
        const char* value = i + 1 < in_count ? in_arguments[i + 1] : nullptr;
        int width, height;
        if (name == "--headless")
            out.is_headless = true;
        else if (name == "--help")
            out.wants_help = true;
        else if (name == "--log")
            logger::set_lowest(log_level::DEBUG);
        else if (name == "--play" && value)
            out.play = value, ++i;
        else if (name == "--show" && value)
            out.show = value, ++i;
        else if (name == "--data" && value)
            out.data = value, ++i;
        else if (name == "--link" && value)
            device::launch_link = value, ++i;
        else if (name == "--size" && value && std::sscanf(value, "%dx%d", &width, &height) == 2)
            out.size = {static_cast<float>(width), static_cast<float>(height)}, ++i;
        else
            return false;
    }
    return true;
}

// Where the desktop keeps what belongs to a person.
std::string folder_of_player() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return (data && *data ? std::string(data) : std::string(home ? home : ".") + "/.local/share") +
           "/hero_and_backpack";
}

// Another program in front takes the focus from the game, as an advertisement does.
struct focus_follower : owner {
    focus_follower() {
        on(window::event_pause, [] { device::set_focus(false); });
        on(window::event_resume, [] { device::set_focus(true); });
    }
};

bool show_template(const std::string& in_path) {
    auto* shown = prefab::find(in_path);
    if (!shown) return false;
    node* sheet = scenes::root().add_child("sheet");
    sheet->add<rectangle>();
    sheet->add<canvas>();
    return shown->make(*sheet);
}

}  // namespace

int launch(int in_count, char** in_arguments, const launch_plan& in_plan) {
    launch_options wishes;
    if (!read_wishes(in_count, in_arguments, wishes) || wishes.wants_help) {
        std::fputs(LAUNCH_HELP, wishes.wants_help ? stdout : stderr);
        return wishes.wants_help ? 0 : 2;
    }
    play_file play;
    if (!wishes.play.empty() && !play.open(wishes.play)) return 2;
    content::find_folders();

    // A played file means the same on every machine: each frame takes its even share of time.
    constexpr double FRAME = 1.0 / 60;
    manual_clock even;
    bool is_even = wishes.is_headless || !wishes.play.empty();
    clocks::use(is_even ? &even : nullptr);

    std::optional<disk_folder> files;
    if (!is_even || !wishes.data.empty())
        files.emplace(wishes.data.empty() ? folder_of_player() : wishes.data);
    if (files && !files->take()) {
        std::fputs("The game is running already, and two would write over each other's files.\n", stderr);
        return 1;
    }
    storage::use(files ? &*files : nullptr);

    focus_follower follower;
    if (!window::open({in_plan.title, wishes.size, wishes.is_headless, {}})) {
        std::fputs(wishes.is_headless
                       ? "Nothing can be drawn here: OpenGL ES 3 is missing.\n"
                       : "There is no display, or it has no OpenGL ES 3. Without one: ./run --headless\n",
                   stderr);
        return 1;
    }
    if (!wishes.is_headless) sound::open_device();
    frame_loop::set_managers(in_plan.update_managers);
    in_plan.start();
    bool is_open = wishes.show.empty() || show_template(wishes.show);
    if (wishes.show.empty()) in_plan.open();

    bool is_played = !wishes.play.empty();
    while (is_open && window::read_events()) {
        if (is_played && !play.step()) break;
        even.pass(FRAME);
        frame_loop::step();
        window::present();
    }
    play.end();
    if (is_played) std::puts(play.summary().c_str());

    scenes::clear();
    in_plan.end();
    sound::close_device();
    window::close();
    storage::use(nullptr);
    clocks::use(nullptr);
    return is_open && play.is_all_met() ? 0 : 1;
}
