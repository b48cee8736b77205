#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/audio/sound_clip.h"

class owner;
class prefab;

namespace ns_loader {

// Loads templates and sounds. A failed load never calls back, and hides the busy indicator.
class resource_loader {
  public:
    using complete_callback = std::function<void(const prefab&)>;
    using sound_complete_callback = std::function<void(sound_clip_ptr)>;

    // Loads content/prefab/<path>.xml synchronously.
    static bool load_direct(std::string_view in_path, const complete_callback& in_done);
    // Loads in a later frame, unless the owner is destroyed. False for invalid arguments.
    static bool load(owner& in_owner, std::string in_path, complete_callback in_done);
    static bool load_sound(owner& in_owner, std::string in_path, sound_complete_callback in_done);

  private:
    static bool fail();
};

}  // namespace ns_loader
