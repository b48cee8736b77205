/*
 * Ties a chapter boss's object to the battle's phase changes, its defeat, and skills whose damage
 * comes from outside its own clip. A background timeline or a launched skill effect keeps a flag
 * raised while it runs. That flag turns off damage by the clip and makes do_attack_ani_end hold
 * the attack open. The outside hit then deals the damage, and the flag must fall before
 * do_attack_ani_end is called again, because only then does the call reach the base class and
 * close the attack. Death and the next attack or reset also lower it, so an interrupted skill
 * cannot block what follows.
 */
#include "game/battle/scene_objects/monsters/monster_obj_chapter_boss.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

using ns_battle::battle_info_mgr;
using ns_bg::bg_mgr;

namespace ns_unit_obj::monster_obj {

namespace {

// A story about the boss's defeat lets it speak first, and makes it fall itself.
bool is_last_story_due() {
    // False while tutorials are disabled, so do_dead then makes the boss fall at once.
    return ns_tutorial::tutorial_mgr::instance().is_enabled() &&
           ns_stage::stage_mgr::instance().find_tuto_index_stage_boss_clear() !=
               ns_tutorial::tutorial_enum::index::NONE;
}

}  // namespace

// ---- every chapter boss

void monster_obj_chapter_boss::bind(binder& b) {
    monster_obj::bind(b);
    b.optional_part("effect_phase", game_obj_effect_phase_);
}

void monster_obj_chapter_boss::listen() {
    monster_obj::listen();
    on(ns_battle::battle_event_mgr::instance().event_boss_phase_change, [this](ns_unit::unit& in_boss) {
        // The event carries the boss that changed, so each listening object reacts only to its own
        // unit.
        if (is_me(in_boss)) onBossPhaseChange();
    });
}

// The skin and the flash need a body, but the effect and the background's refresh go ahead without
// one.
void monster_obj_chapter_boss::onBossPhaseChange() {
    if (auto* figure = current_body()) {
        figure->set_skin("phase_2");
        figure->flash();
    }
    restart_effect(game_obj_effect_phase_);
    bg_mgr::instance().event_boss_effect_refresh.raise();
}

bool monster_obj_chapter_boss::do_dead() {
    if (!monster_obj::do_dead()) return false;
    // When a story is due, did_fall_ stays false here, so a later call of ani_real_dead can still
    // start the fall.
    if (!is_last_story_due()) ani_real_dead();
    bg_mgr::instance().event_boss_effect_refresh.raise();
    return true;
}

bool monster_obj_chapter_boss::ani_real_dead() {
    // The || stops at a true did_fall_, so the clip is not started again. A start that fails
    // leaves the flag false, and the next call tries once more.
    return did_fall_ = did_fall_ || monster_obj::ani_real_dead();
}

bool monster_obj_chapter_boss::has_landed() {
    const auto* unit = battle_info_mgr::instance().unit_boss_chapter();
    const auto* boss = unit ? dynamic_cast<const monster_obj_chapter_boss*>(unit->unit_obj()) : nullptr;
    const auto* figure = boss ? boss->current_body() : nullptr;
    // Judged only by the name of the current clip, so the answer is also true before the fall has
    // begun, and when there is no chapter boss, no body, or an object of another class. Whoever
    // waits for the landing has to start the fall first.
    return !figure || figure->ani_name_current() != unit_obj_model_skel::ANI_NAME_DEAD;
}

void monster_obj_chapter_boss::freeze_battle() {
    battle_info_mgr::instance().action_start();
    battle_info_mgr::instance().set_is_boss_skill_ani_ing(true);
}

void monster_obj_chapter_boss::unfreeze_battle() {
    // Lowered before the refresh, so that the refresh no longer finds a boss animation under way.
    battle_info_mgr::instance().set_is_boss_skill_ani_ing(false);
    battle_info_mgr::instance().refresh_action_ing_end();
}

void monster_obj_chapter_boss::hide_effects() {
    monster_obj::hide_effects();
    set_visible_obj(game_obj_effect_phase_, false);
}

bool monster_obj_chapter_boss::is_casting() const { return unit() && unit()->is_boss_active_casting(); }

// ---- skills that the background plays

void monster_obj_timeline_boss::bind(binder& b) {
    monster_obj_chapter_boss::bind(b);
    b.parts("fx", timeline_targets_);
}

void monster_obj_timeline_boss::listen() {
    monster_obj_chapter_boss::listen();
    on(bg_mgr::instance().event_boss_skill_hit, [this] {
        // The background's events do not say whose skill is playing; the flag tells whether the
        // timeline belongs to this boss.
        if (is_skill_timeline_ing_) do_skill_damage();
    });
    on(bg_mgr::instance().event_boss_skill_end, [this] {
        if (!is_skill_timeline_ing_) return;
        // Once the battle has left its normal course, the damage is left out, but the attack is
        // still closed below.
        if (battle_info_mgr::instance().is_battle_normal_ing())
            do_skill_damage();  // if it never reached its hit
        // Has to come before do_attack_ani_end, which would otherwise see the flag, only wait for
        // the timeline and leave the attack open.
        clear_skill_timeline();
        do_attack_ani_end();
    });
}

void monster_obj_timeline_boss::reset() {
    monster_obj_chapter_boss::reset();
    // A reset in the middle of a timeline would otherwise leave the battle marked as playing a
    // boss skill.
    clear_skill_timeline();
}

// Empty entries are skipped, the first part with the name wins, and null means that no part has
// it.
node* monster_obj_timeline_boss::find_timeline_bind_target(std::string_view in_key) const {
    for (const auto& each : timeline_targets_) {
        if (each && each->name() == in_key) return each.get();
    }
    return nullptr;
}

bool monster_obj_timeline_boss::do_attack_ani(bool in_is_critical) {
    if (!is_casting()) return monster_obj_chapter_boss::do_attack_ani(in_is_critical);
    // Both must hold: the event is answered with true, and a timeline is playing afterwards.
    // Otherwise the flag stays down and the boss's own clip decides the damage and the end.
    if (bg_mgr::instance().event_boss_skill_start.raise() && bg_mgr::instance().is_boss_skill_playing()) {
        is_skill_timeline_ing_ = true;
        battle_info_mgr::instance().set_is_boss_skill_ani_ing(true);
    }
    // Started after the flag is set, because the clip's hit and end are judged by it.
    return do_skill_ani();
}

bool monster_obj_timeline_boss::do_attack_ani_end() {
    // If the boss's clip ends first, the flag is still up and the boss waits. The timeline's end
    // lowers the flag and calls again, and this line then ends the attack.
    if (!is_skill_timeline_ing_) return monster_obj_chapter_boss::do_attack_ani_end();
    wait_for_timeline();
    return false;
}

bool monster_obj_timeline_boss::do_dead() {
    // The order of the tests matters: the timeline is cleared only for a unit that is really dead,
    // and the stop is sent only if one was running.
    if (unit() && unit()->is_dead() && clear_skill_timeline())
        bg_mgr::instance().event_boss_skill_stop.raise();
    return monster_obj_chapter_boss::do_dead();
}

bool monster_obj_timeline_boss::clear_skill_timeline() {
    // Tests and clears in one step. Without a timeline the battle's flag is left alone, so this
    // cannot lift a freeze_battle that is in force.
    if (!std::exchange(is_skill_timeline_ing_, false)) return false;
    battle_info_mgr::instance().set_is_boss_skill_ani_ing(false);
    return true;
}

// ---- the bosses of chapters 1, 2 and 4; that of chapter 3 is monster_obj_as

// Chapter 1: his skill clip launches a skill effect, and the damage lands when that effect hits.
class monster_obj_kallios : public monster_obj_chapter_boss {
  public:
    void listen() override {
        monster_obj_chapter_boss::listen();
        on(ns_skill_obj::skill_obj_mgr::instance().event_effect_external, [this](ns_unit::unit& in_user) {
            // An effect of another unit, or one that arrives after his death has lowered the flag,
            // is ignored.
            if (is_me(in_user) && is_skill_effect_ing_) skill_effect_hit();
        });
    }

    bool is_hurt_effect_dot() const override { return true; }

  protected:
    bool is_attack_damage_by_ani() const override { return !is_skill_effect_ing_; }
    bool is_skill_damage_by_ani() const override { return !is_skill_effect_ing_; }

    bool do_attack_ani(bool in_is_critical) override {
        // A flag left over from a skill whose effect never hit would keep this attack's clip from
        // dealing damage.
        is_skill_effect_ing_ = false;
        return is_casting() ? do_skill_ani() : monster_obj_chapter_boss::do_attack_ani(in_is_critical);
    }

    // During the skill this launches the effect instead of dealing damage. If no effect can be
    // made, the damage lands at once.
    bool do_skill_damage() override {
        if (!is_casting()) return monster_obj_chapter_boss::do_skill_damage();
        using skill_index = ns_skill::skill_enum::index;
        const auto skill = is_phase_2() ? skill_index::BOSS_KALLIOS_2 : skill_index::BOSS_KALLIOS_1;
        is_skill_effect_ing_ = true;  // first, because an effect without a view hits inside the call
        if (ns_skill_obj::skill_obj_mgr::instance().make_skill_effect_only(
                *unit(), ns_unit::util_target::make_target_list(*unit()), skill))
            return true;
        is_skill_effect_ing_ = false;
        return monster_obj_chapter_boss::do_skill_damage();
    }

    bool do_attack_ani_end() override {
        // While the effect is on its way, the end of the clip only brings him back to idle;
        // skill_effect_hit closes the attack.
        if (!is_skill_effect_ing_) return monster_obj_chapter_boss::do_attack_ani_end();
        ani_idle();
        return false;
    }

    bool do_dead() override {
        if (!monster_obj_chapter_boss::do_dead()) return false;
        is_skill_effect_ing_ = false;
        return true;
    }

  private:
    // The flag falls first so that do_attack_ani_end reaches the base class. The damage goes
    // straight to the base class too, since his own do_skill_damage would launch another effect
    // while he is still casting.
    void skill_effect_hit() {
        is_skill_effect_ing_ = false;
        monster_obj_chapter_boss::do_skill_damage();
        do_attack_ani_end();
    }

    bool is_skill_effect_ing_ = false;
};

// Chapter 2: the rockfall is all the background's.
class monster_obj_morg : public monster_obj_timeline_boss {};

// Chapter 4: breathes fire in phase 1 and throws fireballs in phase 2. His mouth glows until he dies.
class monster_obj_karnos : public monster_obj_timeline_boss {
  public:
    void bind(binder& b) override {
        monster_obj_timeline_boss::bind(b);
        b.optional_part("mouth", game_obj_mouth_);
    }

    void reset() override {
        monster_obj_timeline_boss::reset();
        // do_dead puts the glow out, so a reset has to light it again.
        set_visible_obj(game_obj_mouth_, true);
    }

  protected:
    std::string_view skill_ani_name() const override { return is_phase_2() ? "skill_2" : "skill"; }

    void wait_for_timeline() override {
        // Each time the clip ends before the timeline, it is played again; he idles only if it
        // cannot play.
        if (!ani_skill()) ani_idle();
    }

    bool do_dead() override {
        // The && leaves the mouth glowing when the base class does not accept the death.
        return monster_obj_timeline_boss::do_dead() && set_visible_obj(game_obj_mouth_, false);
    }

  private:
    ref<node> game_obj_mouth_;
};

}  // namespace ns_unit_obj::monster_obj

REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_kallios);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_morg);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_karnos);
