#pragma once
#include "game/battle/scene_objects/monsters/monster_obj.h"

namespace ns_unit_obj::monster_obj {

// What all chapter bosses share: from phase 2 on they wear the figure's skin "phase_2", they stay slumped on
// the field when they die, and the background's effects follow both changes.
class monster_obj_chapter_boss : public monster_obj {
  public:
    void bind(binder& b) override;
    void listen() override;

    static bool has_landed();  // false only while the battle's chapter boss falls
    // The battle waits for what the boss shows.
    static void freeze_battle();
    static void unfreeze_battle();

  protected:
    virtual void onBossPhaseChange();
    bool do_dead() override;
    bool ani_real_dead() override;  // falls once, however often it is called
    void hide_effects() override;
    bool is_casting() const;  // its next action is its active skill

  private:
    ref<node> game_obj_effect_phase_;
    bool did_fall_ = false;
};

// A chapter boss whose skill is a timeline of the background (bg_item_chapter_boss). While the timeline runs,
// its hit and end decide the damage and the end of the attack; without one the boss's own clip does.
// The timeline's tracks are bound to the boss's parts "fx" by their node names.
class monster_obj_timeline_boss : public monster_obj_chapter_boss {
  public:
    void bind(binder& b) override;
    void listen() override;
    void reset() override;
    node* find_timeline_bind_target(std::string_view in_key) const override;

  protected:
    bool do_attack_ani(bool in_is_critical) override;
    bool do_attack_ani_end() override;
    bool do_dead() override;
    bool is_attack_damage_by_ani() const override { return !is_skill_timeline_ing_; }
    bool is_skill_damage_by_ani() const override { return !is_skill_timeline_ing_; }
    virtual void wait_for_timeline() { ani_idle(); }  // its own clip ended before the timeline
    bool is_skill_timeline_ing() const { return is_skill_timeline_ing_; }

  private:
    bool clear_skill_timeline();  // false when none was running

    std::vector<ref<node>> timeline_targets_;
    bool is_skill_timeline_ing_ = false;
};

}  // namespace ns_unit_obj::monster_obj
