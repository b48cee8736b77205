/*
 * Supplies growth_popup with what is particular to awakening: whether a further level exists, what
 * it changes and costs, how it is carried out and which event reports success. The overrides work
 * from the soldier_info handed in and the soldier index, so the class keeps no state of its own.
 */
#include "engine/scene/component_kind.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/screens/growth/growth_popup.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill_info.h"
#include "game/roster/soldiers/growth/util_awakening.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_soldier_ui::awakening {

using namespace ns_unit::soldier;

// A grade S soldier's next awakening. After the last one the popup stays on its success banner.
class soldier_awakening : public growth_popup {
    bool has_step(const soldier_info& in_info) const override {
        // Awakening opens once transcendence is complete. soldier_transcendence requires the
        // opposite, so a soldier never has a step in both popups at once.
        return in_info.is_transcendence_max() && !in_info.is_awakening_max();
    }

    void show_step(const soldier_info& in_info) override {
        const int next = in_info.awakening() + 1;
        show_stats(in_info, {in_info.transcendence(), next});
        show_cost(util_awakening::make_cost(soldier_index(), next),
                  util_awakening::is_awakening_enable(soldier_index()));
        // Asks for the bonus of one level, not of next, so the row shows what this step gains
        // rather than the total. Without data no row appears.
        if (auto ability = util_awakening::make_ability_stat_data(1))  // each level adds as much
            add_skill_item().set_info_etc(*ability);
    }

    void do_step() override { util_awakening::do_awakening(soldier_index()); }
    event<int>& event_succ() const override { return soldier_mgr::instance().event_awakening_succ; }
    void play_succ_sound() const override {
        ns_sound::sound_helper::instance().play_effect(ns_sound::sound_helper::effect::SOLDIER_AWAKEN);
    }
};
REGISTER_COMPONENT(ns_soldier_ui::awakening::soldier_awakening);

}  // namespace ns_soldier_ui::awakening
