/*
 * Turns the command line into options, checks that the needed content and fonts exist, and then
 * drives a game_host to its end. The host is driven either by a play file, whose result becomes
 * the exit code, or by a plain loop until the player quits. The checks come before the host is
 * made, so a bad option or a missing file is reported without opening a window. Some options, such
 * as the log level and the deep link, take effect during parsing and don't pass through the
 * options struct.
 */
#include "engine/host/launch.h"

#include <cstdio>
#include <filesystem>

#include "engine/assets/content.h"
#include "engine/audio/sound.h"
#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/base/rng.h"
#include "engine/device/device.h"
#include "engine/host/game_host.h"
#include "engine/host/play/play_file.h"
#include "engine/text/font.h"

namespace {

constexpr const char* LAUNCH_HELP =
    "  --headless            run without a window, as fast as possible\n"
    "  --play FILE           run a play file (docs/play_files.md); exits non-zero if it fails\n"
    "  --only VALUE          run only that round of the play file's `for` loop\n"
    "  --seed N              seed the random numbers; a play file uses 1 by default\n"
    "  --show TEMPLATE       open one template of content/prefab/ instead of the game\n"
    "  --size WIDTHxHEIGHT   screen size in pixels; by default 720x1280 at the desktop's scale\n"
    "  --data FOLDER         folder of the player's files; a play file starts as a new player by default\n"
    "  --link ADDRESS        deep link that the game is started with\n"
    "  --profile             with --play: render every frame; report those over 16 ms and the peak memory\n"
    "  --profile-every N     the same, but render only every Nth frame, for a long play\n"
    "  --record-sound FILE   with --headless: write what would be heard to a WAV file\n"
    "  --log                 print the debug log\n";

struct launch_options {
    bool wants_help = false;
    std::string play, only;
    std::optional<int64_t> seed;
    int profile_every = 0;  // frames; 0 for no profile
    game_host::options host;
};

// Reads the arguments from left to right, and stops with a message at the first it can't use. An
// option with a value moves the index one further, so that the value isn't read as an option
// itself.
bool parse_arguments(int in_count, char** in_arguments, launch_options& out) {
    for (int i = 1; i < in_count; ++i) {
        std::string_view name = in_arguments[i];
        // Null after the last argument. The options that need a value test for it, so a trailing
        // "--play" ends in the error branch.
        const char* value = i + 1 < in_count ? in_arguments[i + 1] : nullptr;
        int width, height;
        // Catches text after the size. "720x1280" fills two fields and is taken; "720x1280px"
        // fills this one too, and the count of three is refused.
        char rest;
        if (name == "--headless")
            out.host.window.is_headless = true;
        else if (name == "--help")
            out.wants_help = true;
        else if (name == "--profile")
            out.profile_every = 1;
        else if (name == "--profile-every" && value && read_number(value, out.profile_every))
            ++i;
        else if (name == "--log")
            logger::set_lowest(log_level::DEBUG);
        else if (name == "--play" && value)
            out.play = value, ++i;
        else if (name == "--only" && value)
            out.only = value, ++i;
        else if (name == "--seed" && value && read_number(value, out.seed.emplace()))
            ++i;
        else if (name == "--record-sound" && value && sound::record(value))
            ++i;
        else if (name == "--show" && value)
            out.host.shown_template = value, ++i;
        else if (name == "--data" && value)
            out.host.data_folder = value, ++i;
        else if (name == "--link" && value)
            device::launch_link = value, ++i;
        else if (name == "--size" && value && std::sscanf(value, "%5dx%5d%c", &width, &height, &rest) == 2 &&
                 width > 0 && height > 0)
            out.host.window.size = {static_cast<float>(width), static_cast<float>(height)}, ++i;
        else {
            std::fprintf(stderr, "%s is no option, or its value is missing or wrong. The options are:\n",
                         in_arguments[i]);
            return false;
        }
    }
    return true;
}

// An empty XDG_DATA_HOME counts as unset. With HOME at "/home/me" and the plan's folder "game",
// the result is "/home/me/.local/share/game"; without HOME the path starts at the current folder.
std::string default_data_folder(const launch_plan& in_plan) {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return (data && *data ? std::string(data) : std::string(home ? home : ".") + "/.local/share") + "/" +
           in_plan.data_folder;
}

// False if something that every screen needs is missing, which is printed.
bool has_needed_files(const launch_plan& in_plan) {
    std::string missing;
    const std::string_view icon = in_plan.icon;
    const std::string atlas =
        format_text("art/{}.atlas", icon.substr(0, icon.find('/')));  // made by the build
    for (std::string_view each : {"lang", "motion", "prefab", "scenes", "sound", "tables", atlas.c_str()}) {
        if (!content::has(each)) missing.append(" ").append(each);
    }
    if (!missing.empty()) {
        // With an error code, read_symlink gives an empty path on failure and doesn't throw, so
        // the message is still printed.
        std::error_code none;
        const auto program = std::filesystem::read_symlink("/proc/self/exe", none);
        std::fprintf(stderr, "Missing:%s\nA folder \"content\" with them has to be beside or above %s.\n",
                     missing.c_str(), program.c_str());
        return false;
    }
    // The list is empty again here, because missing content has already returned above.
    for (const std::string& each : font::missing_files()) missing.append(" ").append(each);
    if (!missing.empty())
        std::fprintf(
            stderr,
            "Missing fonts:%s\nThe packages fonts-noto-core and fonts-noto-cjk put them into %s and %s.\n",
            missing.c_str(), font::FOLDERS[0], font::FOLDERS[1]);
    return missing.empty();
}

}  // namespace

// Returns 0 for success or requested help, 2 for wrong arguments or a play file that can't be
// opened, and 1 for missing files, a host that can't open or a failed play.
int launch(int in_count, char** in_arguments, const launch_plan& in_plan) {
    launch_options options;
    if (!parse_arguments(in_count, in_arguments, options) || options.wants_help) {
        // Requested help is normal output and goes to stdout; after a wrong argument the same text
        // goes to stderr.
        std::fputs(LAUNCH_HELP, options.wants_help ? stdout : stderr);
        return options.wants_help ? 0 : 2;
    }
    std::optional<play_file> play;
    if (!options.play.empty() && !play.emplace().open(options.play, options.only)) return 2;
    // A play without --seed gets seed 1, so it draws the same random numbers in each run. A normal
    // game without --seed isn't seeded here.
    if (play || options.seed) rng::seed(static_cast<uint64_t>(options.seed.value_or(1)));
    content::find_folders();
    if (!has_needed_files(in_plan)) return 1;

    options.host.window.title = in_plan.title;
    options.host.window.icon = in_plan.icon;
    // Headless runs and plays count time in frames, so their results don't depend on the machine's
    // speed.
    options.host.uses_fixed_steps = options.host.window.is_headless || play;
    // Only a normal game falls back to the player's own folder. With fixed steps an empty folder
    // stays empty and the files stay in memory, so a test leaves the real save alone unless --data
    // names it.
    if (!options.host.uses_fixed_steps && options.host.data_folder.empty())
        options.host.data_folder = default_data_folder(in_plan);

    // Made after the options are complete, since the host takes its own copy of them.
    game_host host(in_plan, options.host);
    if (!host.open()) return 1;
    if (play) {
        if (options.profile_every > 0)
            host.profile.emplace(frame_profile::options{options.profile_every, in_plan.is_loading});
        // The host is still open while the summaries print; its destructor runs on return.
        bool has_passed = play->run(host);
        std::puts(play->summary().c_str());
        if (host.profile) host.profile->print_summary();
        return has_passed ? 0 : 1;
    }
    // The condition does all the work: each call runs one frame, and false means that the game has
    // quit.
    while (host.frame()) {
    }
    return 0;
}
