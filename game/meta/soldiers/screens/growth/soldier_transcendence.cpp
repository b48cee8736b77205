/*
 * Supplies growth_popup with the transcendence step: its cost in the soldier's own pieces, the
 * stats after it and the abilities that it brings. To find the latter, it builds the skill and
 * ability data for the present level and for the next one and compares the two. The class keeps no
 * state; the soldier index and the soldier_info lead to the rest.
 */
#include "engine/scene/component_kind.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/screens/growth/growth_popup.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill_info.h"
#include "game/roster/soldiers/growth/util_transcendence.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_skill.h"

namespace ns_soldier_ui::transcendence {

using namespace ns_unit::soldier;

// A soldier's next transcendence, paid with its own pieces.
class soldier_transcendence : public growth_popup {
    using ability_list = std::vector<soldier_data_ability>;

    bool has_step(const soldier_info& in_info) const override {
        // A level for which no cost can be made counts as no step. show_step dereferences the same
        // optional without a test, so it must run only for a soldier that passed this one.
        return !in_info.is_transcendence_max() && make_cost(in_info);
    }

    void show_step(const soldier_info& in_info) override {
        const int next = in_info.transcendence() + 1;
        // Only the transcendence moves and the awakening is passed on unchanged: a soldier at 2
        // previews 3.
        show_stats(in_info, {next, in_info.awakening()});
        show_cost(*make_cost(in_info), util_transcendence::is_enable_transcendence(soldier_index()),
                  {.show_have = true, .is_exact = true});
        show_new_skills(*in_info.soldier_data(), next);
    }

    // The list names the soldier as its own source, just as make_cost does. Change the two
    // together, or the cost shown and the step taken would refer to different pieces.
    void do_step() override { util_transcendence::do_transcendence(soldier_index(), {soldier_index()}); }
    event<int>& event_succ() const override { return soldier_mgr::instance().event_transcendence_succ; }
    void play_succ_sound() const override {
        ns_sound::sound_helper::instance().play_effect(ns_sound::sound_helper::effect::SOLDIER_TRANSCEND);
    }

    static std::optional<ns_reward::reward_data_list> make_cost(const soldier_info& in_info) {
        return util_transcendence::make_cost(in_info.grade(), in_info.transcendence() + 1,
                                             {in_info.soldier_index()});
    }

    // At most one of each kind: the skill, a passive and a "have" ability.
    void show_new_skills(const soldier_data& in_row, int in_next) {
        // in_next - 1 is the level that the soldier has now, so both sides come from the same row
        // and differ in the level alone.
        const auto skill_now = util_skill::make_data_skill(in_row, in_next - 1);
        const auto skill_next = util_skill::make_data_skill(in_row, in_next);
        if (skill_now && skill_next && is_new(*skill_now, *skill_next))
            add_skill_item().set_info_active(*skill_next);

        if (auto passive = find_new(util_ability_passive::make_ability_list(in_row, in_next - 1),
                                    util_ability_passive::make_ability_list(in_row, in_next)))
            add_skill_item().set_info_passive(*passive);
        if (auto have = find_new(util_ability_have::make_ability_list(in_row, in_next - 1),
                                 util_ability_have::make_ability_list(in_row, in_next)))
            add_skill_item().set_info_have(*have);
    }

    static bool is_new(const soldier_data_entry& in_now, const soldier_data_entry& in_next) {
        // New means unlocked by this step or raised in level. Locked to unlocked at level 1
        // counts, and so does level 2 to 3, but an unlocked entry that stays at level 2 does not.
        return (in_now.is_lock && !in_next.is_lock) || in_now.lv < in_next.lv;
    }

    // Pairs the lists by position, so both must name the same abilities in the same order. With
    // levels {1, 2} now and {1, 3} next, the second entry is returned; later changes are not
    // looked at. The result is a copy, since the callers pass temporary lists that are gone when
    // it is used.
    static std::optional<soldier_data_ability> find_new(const ability_list& in_now,
                                                        const ability_list& in_next) {
        for (size_t i = 0; i < in_next.size(); ++i) {
            // The size test comes first: an entry beyond the end of in_now has no counterpart to
            // compare with and is new by itself.
            if (i >= in_now.size() || is_new(in_now[i], in_next[i])) return in_next[i];
        }
        return std::nullopt;
    }
};
REGISTER_COMPONENT(ns_soldier_ui::transcendence::soldier_transcendence);

}  // namespace ns_soldier_ui::transcendence
