#pragma once
#include <array>
#include <list>
#include <optional>
#include <vector>

#include "engine/motion/tween.h"
#include "game/battle/scene_objects/models/model_skel.h"
#include "game/battle/scene_objects/models/unit_obj_model_abstract.h"

namespace ns_unit_obj {

// The model of a battle figure: the skeleton on its node. Skeletons that are its parts "sub" mirror every
// command and report nothing. An attack or skill clip without its key takes effect at its end.
// docs/figures.md lists the clips, keys and bones.
class unit_obj_model_skel : public unit_obj_model_abstract {
  public:
    static constexpr std::string_view ANI_NAME_IDLE = "idle", ANI_NAME_WALK = "walk",
                                      ANI_NAME_APPEAR = "appear", ANI_NAME_ATTACK_READY = "attack_ready",
                                      ANI_NAME_ATTACK = "attack", ANI_NAME_SKILL = "skill",
                                      ANI_NAME_HURT = "damage", ANI_NAME_DEAD = "death";

    void bind(binder& b) override;
    void init() override;
    void listen() override;

    bool ani_idle() override { return ani_start(ANI_NAME_IDLE, {.is_loop = true}); }
    bool ani_walk() override { return ani_start(ANI_NAME_WALK, {.is_loop = true}); }
    bool ani_dead() override { return ani_start(ANI_NAME_DEAD, {}); }
    bool ani_hurt() override { return ani_start(ANI_NAME_HURT, {.not_blend_same_ani = true}); }
    bool ani_appear() override { return ani_start(ANI_NAME_APPEAR, {.use_blending = false}); }
    bool ani_attack_ready() override { return ani_start(ANI_NAME_ATTACK_READY, {.use_blending = false}); }
    bool ani_attack() override;
    bool ani_skill(std::string_view in_name) override;  // a clip whose name begins with "skill"
    bool ani_start(std::string_view in_name, ns_model::play_options in_options);
    std::string_view ani_name_current() const { return model_.current_ani_name(); }

    void stop();
    void resume();
    void set_speed(float in_speed);
    void set_color(color in_color);
    void set_flip(bool in_is_flip);
    bool set_skin(std::string_view in_name);
    void flash();  // white, for a moment

    std::optional<vec2> bone_pos(std::string_view in_bone) const;  // in the world

  private:
    static constexpr size_t BULLET_BONE_MAX = 5;

    template <class Command>
    void for_each_model(Command in_command);
    void onEvent(const clip::call& in_call);
    void onComplete(std::string_view in_name, bool in_is_loop);
    void onAttack();

    ns_model::model_skel model_;
    std::vector<ref<skeleton>> sub_skeletons_;
    std::list<ns_model::model_skel> sub_list_;
    std::array<int, BULLET_BONE_MAX> bullet_bone_list_{};
    std::vector<vec2> bullet_pos_list_;
    tween flash_;
    bool do_attack_reserved_ = false;  // started, and its effect is not raised yet
    bool do_skill_reserved_ = false;
};

}  // namespace ns_unit_obj
