#pragma once

namespace ns_camera {

// How a camera would frame a boss's attack and skill. No boss fills one in; their rooms drive the camera
// instead.
struct camera_data_boss {
    struct framing {  // the arguments of camera_mgr::set_camera_using_bg
        float bg_width_ratio = 0, pos_y_offset = 0;
    };
    struct timing {  // seconds
        float duration_ready = 0, delay_action = 0, duration_action = 0, delay_restore = 0,
              duration_restore = 0;
    };

    framing framing_default, framing_action, framing_ready;
    timing attack, skill;
};

}  // namespace ns_camera
