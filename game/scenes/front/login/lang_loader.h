#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/device/lang/lang_enum.h"

namespace ns_scene_login {

// Loads the full texts of the player's language, and ends with event_lang_load_succ or with the end of the
// session. The boot uses the shipped file; a web copy and the gate's texts are alternatives that it leaves
// off.
class lang_loader : public component {
  public:
    bool load_lang();
    bool load_lang_using_local(lang_enum::lang_type in_lang);
    // From the cache, unless the gate has newer texts.
    bool load_lang_using_orv(lang_enum::lang_type in_lang);

    static void refresh_table_texts();  // once, after tables or the language were loaded

    std::string data_url;  // of the web copy, with {0} for the language's code; empty: there is none

  private:
    void load_lang_using_web(lang_enum::lang_type in_lang);

    int request_number_ = 0;  // only the latest web request counts
};

}  // namespace ns_scene_login
