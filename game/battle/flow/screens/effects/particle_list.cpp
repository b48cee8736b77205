// The particle effects of particle_mgr, from the templates in prefab/particle/.
#include "engine/base/clocks.h"
#include "engine/render/particles.h"
#include "engine/scene/binder.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/flow/screens/view_pool.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"

namespace ns_particle {

// The root of a particle template. It hides once all its particles have died out.
//
// A requested scale applies to the whole effect. With is_scale_myself="false" it applies only to the parts
// `scaled` (their nodes) and `sized` (the start size of their particles).
class particle_item : public component {
  public:
    void bind(binder& b) override {
        b.value("is_scale_myself", is_scale_myself_);
        b.parts("scaled", scaled_);
        b.parts("sized", sized_);
    }

    void init() override {
        // The template's own scales and sizes are saved once, because set_scale multiplies these
        // and not the current values. A reused item scaled by 2 and then by 3 ends at 3 times its
        // size, not 6.
        systems_ = body().all_below<particles>();
        for (const auto& each : scaled_) origin_scales_.push_back(each->scale());
        for (const auto& each : sized_) origin_sizes_.push_back(each->what().diameter);
    }

    // A reused item gets a full interval before its first check, so its particles have time to
    // appear.
    void became_active() override { since_check_sec_ = 0; }

    void update() override {
        // The check runs on real time and only twice a second, so an item can stay active for
        // about half a second after its last particle. A template without particle systems hides
        // at the first check.
        since_check_sec_ += clocks::real_frame_time();
        if (since_check_sec_ < ALIVE_CHECK_SEC) return;
        since_check_sec_ = 0;
        if (std::ranges::none_of(systems_, &particles::is_alive)) body().set_active(false);
    }

    void set_scale(vec2 in_scale) {
        // A scale with both components below 0.1, such as (0, 0), counts as not given.
        if (in_scale.x < SCALE_MIN && in_scale.y < SCALE_MIN) return;
        if (is_scale_myself_) return body().set_scale(in_scale);
        for (size_t i = 0; i < scaled_.size(); ++i) scaled_[i]->set_scale(origin_scales_[i] * in_scale);
        // Particle sizes follow x alone. With (0.05, 2) the nodes in `scaled` are still scaled,
        // but the particle sizes are left as they are.
        if (in_scale.x < SCALE_MIN) return;
        for (size_t i = 0; i < sized_.size(); ++i) sized_[i]->set_diameter(origin_sizes_[i] * in_scale.x);
    }

    // It is -1 when the item follows no unit, and place sets it anew for each use.
    int unit_id = -1;  // of the unit that it follows

  private:
    static constexpr float ALIVE_CHECK_SEC = 0.5f;
    static constexpr float SCALE_MIN = 0.1f;

    std::vector<particles*> systems_;  // parts of its own template, so they live as long as it does
    std::vector<ref<node>> scaled_;
    std::vector<ref<particles>> sized_;
    std::vector<vec2> origin_scales_, origin_sizes_;
    float since_check_sec_ = 0;
    bool is_scale_myself_ = true;
};

// Serves each request with a pooled particle_item, using the particle type as the pool's kind. The
// unit_id of an item is what ties it to a unit for hiding and for the check against duplicates.
class particle_list : public component {
  public:
    void listen() override {
        auto& dispatcher = particle_mgr::instance();
        on(dispatcher.event_make, &particle_list::onMake);
        on(dispatcher.event_hide, [this](particle_enum::type in_type, ns_unit::unit* in_unit) {
            pool_.hide_if([=](int in_kind, const particle_item& in_item) {
                // Without a unit, all items of the type are hidden. With one, only those that
                // follow it are; an item merely placed at the unit has the id -1 and stays.
                return in_kind == static_cast<int>(in_type) && (!in_unit || in_item.unit_id == in_unit->id());
            });
        });
        on(dispatcher.event_reset, [this](int in_unit_id) {
            pool_.hide_if([=](int, const particle_item& in_item) {
                // A negative id hides every item, whatever its type or unit.
                return in_unit_id < 0 || in_item.unit_id == in_unit_id;
            });
        });
    }

  private:
    void onMake(const particle_request& in_request) {
        const int kind = static_cast<int>(in_request.type);
        const auto* target = in_request.unit_obj;
        // Without a rectangle there is no height to place the effect by. A type that already
        // follows this unit is not started again; the running one goes on.
        if (target && (!target->rect_local() || is_shown_on(kind, target->unit_id()))) return;

        node& contents = ns_battle::contents_or(body());
        auto* item = pool_.take(kind, [&] {
            return ns_battle::make_view(particle_mgr::get_filename(in_request.type), contents);
        });
        if (!item) return;
        place(*item, in_request, contents);
        item->set_scale(in_request.scale);
        item->body().set_active(true);
    }

    bool is_shown_on(int in_kind, int in_unit_id) const {
        // Items that follow nobody carry -1, so a negative id would match them by mistake and is
        // ruled out first.
        return in_unit_id >= 0 && pool_.find_shown([=](int in_each_kind, const particle_item& in_item) {
            return in_each_kind == in_kind && in_item.unit_id == in_unit_id;
        });
    }

    void place(particle_item& inout_item, const particle_request& in_request, node& in_contents) const {
        node& root = inout_item.body();
        const auto* target = in_request.unit_obj;
        inout_item.unit_id = target && in_request.use_parent ? target->unit_id() : -1;
        if (!target) {
            root.set_parent(in_request.parent ? *in_request.parent : in_contents);
            // A scene without a battle has no contents; its touch feedback comes in world coordinates.
            const bool is_world = root.parent() == &body();
            return root.set_position(is_world ? body().to_local(in_request.pos) : in_request.pos);
        }

        // For a rectangle 200 high, TOP gives an offset of 200, CENTER 100 and any other type 0.
        const vec2 offset{0, target->rect_local()->height * height_share(in_request.type)};
        root.set_parent(in_request.use_parent ? target->body() : in_contents);
        // As a child of the unit, the item takes the offset as its local position and moves along.
        // Otherwise the unit's world position is read once, and the item stays there when the unit
        // moves on.
        if (in_request.use_parent) return root.set_position(offset);
        root.set_world_position(target->body().world_position() + offset);
    }

    static float height_share(particle_enum::type in_type) {
        switch (particle_mgr::get_pos_type(in_type)) {
            case particle_enum::pos_type::TOP: return 1;
            case particle_enum::pos_type::CENTER: return 0.5f;
            default: return 0;
        }
    }

    ns_battle::view_pool<particle_item> pool_;
};

}  // namespace ns_particle

REGISTER_COMPONENT(ns_particle::particle_item);
REGISTER_COMPONENT(ns_particle::particle_list);
