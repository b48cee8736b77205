#pragma once

namespace ns_scene_login {

struct enums {
    // The boot steps. The numbers are not their order; docs/boot.md has that.
    enum class state_type : int {
        NONE = -1,
        ACCOUNT_MAKE,
        BASIC_INFO_GET,
        DATA_LOAD,
        ENTER_GAME,
        PLATFORM_LOGIN,
        RESOURCE_LOAD,
        SOUND_LOAD,
        LANG_LOAD,
        SAVE_DATA_LOAD,
        SAVE_DATA_BASIC_LOAD,
        GATE_INFO_GET,
        LOGIN,
        REGISTER,
        SERVICE_TERMS_CHECK,
        SERVER_SAVE_DATA_LOAD,
        LANG_LOAD_AFTER_SERVER_SAVE_DATA_LOAD,
        INPUT_READY,
        ASSET_LOAD,
        PRE_PROCESS,
        END
    };
};
using state_type = enums::state_type;

}  // namespace ns_scene_login
