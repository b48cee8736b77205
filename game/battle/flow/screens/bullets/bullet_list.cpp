#include "engine/scene/binder.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/screens/bullets/bullet_abstract.h"
#include "game/battle/flow/screens/view_pool.h"

namespace ns_bullet {

// Gives each shot of bullet_mgr a projectile. A shot that cannot get one leaves its cue untaken, and so hits
// at once.
class bullet_list : public component {
  public:
    void listen() override {
        on(bullet_mgr::instance().event_make, &bullet_list::onMake);
        on(bullet_mgr::instance().event_reset, [this] { pool_.hide_all(); });
    }

  private:
    void onMake(const bullet_obj_data& in_shot, ns_battle::action_cue in_cue) {
        const bullet_data* row = bullet_mgr::get_data(in_shot.bullet_index);
        if (!row) return;
        auto* bullet = pool_.take(static_cast<int>(in_shot.bullet_index), [&] {
            return ns_battle::make_view("bullet/" + row->filename(), ns_battle::contents_or(body()));
        });
        if (bullet && bullet->launch(in_shot, *row, in_cue)) in_cue.take();
    }

    ns_battle::view_pool<bullet_abstract> pool_;
};

}  // namespace ns_bullet

REGISTER_COMPONENT(ns_bullet::bullet_list);
