#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/clocks.h"
#include "engine/base/owner.h"
#include "engine/host/frame_profile.h"
#include "engine/host/launch.h"
#include "engine/host/window.h"

class folder;
class sound_clip;

// Runs one game in the window: its clock, its files and its frames. Play files and bots step it frame by
// frame, and can kill and restart the game inside the process.
class game_host : owner {
  public:
    static constexpr double FRAME_SEC = 1.0 / 60;

    struct options {
        window::options window;
        bool uses_fixed_steps = false;  // every frame takes FRAME_SEC, however long it really took
        std::string data_folder;        // empty: the files stay in memory
        std::string shown_template;     // opened in place of the game's first scene
    };

    game_host(const launch_plan& in_plan, options in_options);
    ~game_host() override;

    bool open();   // false, with the reason on stderr, if the game can't start
    bool frame();  // false once the game has quit
    bool is_running() const { return is_running_; }
    bool seconds(double in_seconds);
    int64_t frame_count() const { return frame_count_; }  // goes on across restarts

    // Ends the game as a kill would: nothing more reaches its files or the server. Then boots it from its
    // files.
    bool restart();
    // The same with empty files, so the game makes a new account. False if the files are on disk, which it
    // never erases.
    bool restart_as_new_player();
    // Goes on with a copy of its files in memory, and never writes to the disk again. A process has to do
    // this before it forks.
    void leave_disk();
    void open_scene(const std::string& in_name);  // directly, whatever the game shows
    bool resize(vec2 in_pixels);
    manual_clock& clock() { return clock_; }  // in use with fixed steps

    std::function<void()> after_frame;     // for tests that watch every frame
    std::optional<frame_profile> profile;  // times every frame

  private:
    bool boot();
    void kill();

    launch_plan plan_;
    options options_;
    manual_clock clock_;
    std::unique_ptr<folder> files_;
    // Of the last game: mapping them again takes a third of a restart.
    std::vector<std::shared_ptr<const sound_clip>> sounds_;
    int64_t frame_count_ = 0;
    bool is_booted_ = false;
    bool is_running_ = false;
};
