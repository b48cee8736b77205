#include "engine/base/texts.h"
#include "engine/scene/binder.h"
#include "game/battle/flow/screens/skills/skill_obj_model.h"
#include "game/battle/flow/screens/view_pool.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"

namespace ns_skill_obj {

// Shows the phases of playing skills. A phase that cannot be shown leaves its cue untaken, and so passes at
// once.
class skill_obj_list : public component {
  public:
    void listen() override {
        on(skill_obj_mgr::instance().event_phase_play, &skill_obj_list::onPhasePlay);
        on(skill_obj_mgr::instance().event_phase_stop, [this](skill_obj_controller& in_controller) {
            pool_.hide_if([&](int, const auto& in_model) { return in_model.is_for(in_controller); });
        });
    }

  private:
    // In a template name, this stands for the user's file name: one row then gives each user its own look.
    static constexpr std::string_view USER_PLACEHOLDER = "{0}";

    void onPhasePlay(skill_obj_controller& in_controller, ns_battle::action_cue in_cue) {
        const auto& row = *in_controller.current_phase().phase_set_data;
        const auto* user = in_controller.data().unit_from.get();
        const bool is_personal = row.filename.find(USER_PLACEHOLDER) != std::string::npos;
        if (is_personal && !user) return;

        constexpr int ROW_COUNT = static_cast<int>(skill_obj_enum::index::END);
        const int kind = static_cast<int>(row.index) + (is_personal ? user->unit_index() * ROW_COUNT : 0);
        auto* model = pool_.take(kind, [&] {
            const auto* user_row =
                is_personal ? ns_unit::unit_mgr::get_unit_local_data(user->unit_type(), user->unit_index())
                            : nullptr;
            const auto name =
                user_row ? replaced(row.filename, USER_PLACEHOLDER, user_row->filename) : row.filename;
            return ns_battle::make_view("skill/" + name, ns_battle::contents_or(body()));
        });
        if (model && model->play(in_controller, in_cue)) in_cue.take();
    }

    ns_battle::view_pool<skill_obj_model_abstract> pool_;
};

}  // namespace ns_skill_obj

REGISTER_COMPONENT(ns_skill_obj::skill_obj_list);
