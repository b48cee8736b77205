// The effect objects of effect_mgr: skeletons from prefab/effect/ that play "normal" at a rectangle.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/screens/view_pool.h"
#include "game/battle/scene_objects/models/model_skel.h"
#include "game/core/util_transform.h"

namespace ns_effect {

// `area` and `area_center` give the rectangle of the art. It hides at the clip's end, unless it loops.
class effect_skel : public component {
  public:
    void bind(binder& b) override {
        b.part("model", model_obj_);
        b.value("area", size_);
        b.value("area_center", center_);
    }

    void init() override { model_.init(model_obj_.get()); }

    void listen() override {
        // A loop has no end of its own here; it stays until effect_list hides it on event_remove.
        on(model_.event_complete, [this](std::string_view, bool in_is_loop) {
            if (!in_is_loop) body().set_active(false);
        });
    }

    void show(logic::enums::ANCHOR_PRESET in_anchor, bool in_is_loop) {
        // A center of (0, 50) and a size of (100, 200) give the corners (-50, -50) and (50, 150).
        const auto art = area::from_corners(center_ - size_ / 2, center_ + size_ / 2);
        // The model moves inside the node, so the root keeps the position that onMake has given
        // it.
        if (model_obj_) model_obj_->body().set_position(util_transform::calc_anchor(in_anchor, art));
        body().set_active(true);
        // A clip that does not start would never report its end, so the node must be hidden here.
        if (!model_.play("normal", {.is_loop = in_is_loop, .use_blending = false})) body().set_active(false);
    }

  private:
    ref<skeleton> model_obj_;
    ns_model::model_skel model_;
    vec2 size_, center_;
};

class effect_list : public component {
  public:
    void listen() override {
        on(effect_mgr::instance().event_make, &effect_list::onMake);
        on(effect_mgr::instance().event_remove, [this](effect_enum::type in_type) {
            pool_.hide_if([in_type](int in_kind, const effect_skel&) {
                // NONE stands for all types. The kind is the effect type, the same number that
                // onMake passes to the pool.
                return in_type == effect_enum::type::NONE || in_kind == static_cast<int>(in_type);
            });
        });
    }

  private:
    void onMake(const effect_request& in_request) {
        const effect_info* info = effect_mgr::get_effect_info(in_request.type);
        if (!info || !ns_battle::battle_mgr::instance().is_effect_enable()) return;
        node& contents = ns_battle::contents_or(body());
        auto* effect = pool_.take(static_cast<int>(info->type), [&] {
            return ns_battle::make_view(format_text("effect/{0}", info->filename), contents);
        });
        if (!effect) return;

        // A scale component of 0 counts as not given: (0, 2) becomes (1, 2).
        const auto or_one = [](float in_scale) { return in_scale != 0 ? in_scale : 1; };
        node& root = effect->body();
        // A reused effect may still hang on the parent of an earlier request, so it returns to the
        // contents before its position and scale are set.
        root.set_parent(contents);
        root.set_world_position(util_transform::calc_pos(info->show_pos, in_request.rect));
        root.set_scale(vec2{or_one(in_request.scale.x), or_one(in_request.scale.y)});
        // The parent comes last and the world placement is kept, so the effect starts at the
        // requested rectangle and then moves with the parent.
        if (in_request.parent) root.set_parent(*in_request.parent, node::keep::WORLD);
        effect->show(info->anchor, in_request.is_loop);
    }

    ns_battle::view_pool<effect_skel> pool_;
};

}  // namespace ns_effect

REGISTER_COMPONENT(ns_effect::effect_skel);
REGISTER_COMPONENT(ns_effect::effect_list);
