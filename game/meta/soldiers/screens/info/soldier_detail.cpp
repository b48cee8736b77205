#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/screens/info/soldier_mini_info.h"
#include "game/meta/soldiers/screens/manage/soldier_buttons.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_soldier_ui::detail {

using ns_party::party_info_mgr_my;
using ns_party::party_mgr;

// The player's soldier with what can be done from a list of soldiers: leaf through it, unlock the soldier,
// and change its place in a lineup. Opened with the soldier index, the lineup's preset, whether the lineup
// may be changed, and the soldiers to leaf through. No screen opens it at present.
class soldier_detail : public mini_info::soldier_mini_info {
  public:
    void bind(binder& b) override {
        soldier_mini_info::bind(b);
        b.part("action", btn_take_);
        b.part("btn_equip", btn_equip_);
        b.parts("arrow", arrows_);
        b.action("onEquipClick", &soldier_detail::onEquipClick);
        b.action("onArrowLeftClick", &soldier_detail::onArrowLeftClick);
        b.action("onArrowRightClick", &soldier_detail::onArrowRightClick);
    }

    void listen() override {
        soldier_mini_info::listen();
        on(party_mgr::instance().event_refresh, [this](auto...) { refresh(); });
    }

    bool set_info(const args& in_args) override {
        preset_ = convert_to_type(in_args, 1, -1);
        is_equip_enable_ = convert_to_type(in_args, 2, false);
        soldiers_ = convert_to_type<std::vector<int>>(in_args, 3);
        return set_soldier(convert_to_type(in_args, 0, -1), team_type::MY_TEAM);
    }

  private:
    bool refresh() override {
        if (!soldier_mini_info::refresh()) return false;
        btn_take_->set_info(soldier_index());
        const bool is_owned = ns_unit::soldier::soldier_info_mgr_my::instance().is_alive(soldier_index());
        set_visible_obj(btn_equip_,
                        is_equip_enable_ && is_owned && party_info_mgr_my::instance().is_exist(preset_));
        btn_equip_->set_text(lang_mgr::instance().get_text(slot() < 0 ? "PARTY_SET" : "SOLDIER_DETAIL_REST"));
        for (const auto& arrow : arrows_) set_visible_obj(arrow, soldiers_.size() > 1);
        return true;
    }

    int slot() const { return party_info_mgr_my::instance().get_slot(preset_, soldier_index()); }

    // In the first free place, or out of the one that it has.
    void onEquipClick() {
        const int place = slot() < 0 ? party_info_mgr_my::instance().get_slot_empty(preset_) : slot();
        if (place < 0)
            ns_notice::notice_mgr::instance().show_error_notice("SOLDIER_DETAIL_PARTY_FULL");
        else
            party_mgr::instance().equip_set(preset_, place, slot() < 0 ? soldier_index() : -1,
                                            {.notice = true});
    }

    void onArrowLeftClick() { step(-1); }
    void onArrowRightClick() { step(1); }
    void step(int in_step) {
        const int count = static_cast<int>(soldiers_.size());
        const auto found = std::ranges::find(soldiers_, soldier_index());
        const int position = static_cast<int>(found - soldiers_.begin()) % count;
        set_soldier(soldiers_[(position + in_step + count) % count], team_type::MY_TEAM);
    }

    ref<btn_soldier> btn_take_;
    ref<button> btn_equip_;
    std::vector<ref<node>> arrows_;
    std::vector<int> soldiers_;
    int preset_ = -1;
    bool is_equip_enable_ = false;
};
REGISTER_COMPONENT(ns_soldier_ui::detail::soldier_detail);

}  // namespace ns_soldier_ui::detail
