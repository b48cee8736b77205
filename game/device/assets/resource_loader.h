#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/audio/sound_clip.h"

class owner;
class prefab;

namespace ns_loader {

// Loads what a screen is made of. Whatever can't be had never calls back; the sign that something is being
// loaded then goes away, so that nobody waits for it.
class resource_loader {
  public:
    using complete_callback = std::function<void(const prefab&)>;
    using sound_complete_callback = std::function<void(sound_clip_ptr)>;

    // content/prefab/<path>.xml, inside the call.
    static bool load_direct(std::string_view in_path, const complete_callback& in_done);
    // On a later frame, unless the asker is gone by then. False when it isn't even tried.
    static bool load(owner& in_owner, std::string in_path, complete_callback in_done);
    static bool load_sound(owner& in_owner, std::string in_path, sound_complete_callback in_done);

  private:
    static bool fail();
};

}  // namespace ns_loader
