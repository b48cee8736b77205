/*
 * Holds small displays that several mission screens can share: progress as text, a bar with
 * numbers, and the picture and amount of a reward. They keep no values, so a caller has to set
 * them again after a change.
 */
#include "game/liveops/mission/screens/mission_widgets.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/economy/rewards/reward_mgr.h"

REGISTER_COMPONENT(ns_mission::mission_progress);
REGISTER_COMPONENT(ns_mission::progress_gauge);
REGISTER_COMPONENT(ns_mission::btn_take);

namespace ns_mission {

void mission_progress::set_info(int in_current, int in_target) {
    // The numbers are shown as given: 9 of 7 reads "9 / 7", unlike in progress_gauge.
    set_text(body().get<label>(), format_text("{0} / {1}", str_num(in_current), str_num(in_target)));
}

void mission_progress::set_receive() { set_text(body().get<label>(), "@TAKE_COMPLETE"); }

void progress_gauge::set_info(int in_value, int in_max) {
    // The upper bound is raised to at least 0 because std::clamp needs its bounds in order. A
    // value of 9 with a maximum of 7 shows 7.
    const int shown = std::clamp(in_value, 0, std::max(in_max, 0));
    auto* bar = body().get<gauge>();
    bar->set_value(shown, in_max);
    bar->set_text(format_text("{0}/{1}", str_num(shown), str_num(in_max)));
}

void btn_take::bind(binder& b) {
    b.part("img_reward", img_reward_);
    b.part("txt_value", txt_value_);
}

void btn_take::set_info(const ns_reward::reward_data& in_reward) {
    set_img(img_reward_, ns_reward::reward_mgr::instance().get_pic(in_reward));
    set_text(txt_value_, in_reward.str_value());
}

}  // namespace ns_mission
