#pragma once
#include <optional>

#include "engine/base/event.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/meta/soldiers/party/party_info.h"

namespace ns_party {

struct equip_options {
    bool notice = false;   // show why a soldier was refused
    bool dispatch = true;  // raise event_refresh
};

// Edits the player's lineups with checks, notices and events, and holds the lineup screen's transient state:
// the edit copy, the deploy choice and the drag preview. None of that state is saved.
class party_mgr : public manager<party_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;

    folded_event<team_type, int, int> event_refresh;  // preset, slot (-1: the whole lineup)
    folded_event<int> event_save_succ;                // preset
    folded_event<> event_deploy_select;
    event<int> event_unit_select;  // soldier index
    event<> event_party_set_mode_refresh;
    event<> event_change_edit_mode;
    event<> event_drag_power_preview_refresh;

    void init() override;

    // ---- a team's lineup in the current battle scene
    int get_party_count(team_type in_team) const;
    int get_party_count(team_type in_team, ns_unit::unit_enum::faction in_faction) const;
    int get_party_count(team_type in_team, ns_unit::unit_enum::role in_role) const;

    // ---- the player's saved lineups. Soldier -1 empties the slot.
    bool equip_set(int in_preset, int in_slot, int in_soldier, equip_options in_options = {});
    bool equip_set(int in_slot, int in_soldier, equip_options in_options = {});  // the current preset
    party_enum::equip_result is_equip_enable(int in_preset, int in_soldier,
                                             bool in_check_already_equipped) const;
    // Whether a benched soldier could fill an empty slot of the current preset's lineup. One that is held
    // only as pieces counts, too, although equip_set() refuses it.
    bool is_equip_enable(int in_slot) const;
    bool is_equip_enable_any() const;
    bool is_equipped(int in_preset, int in_soldier,
                     bool in_is_party_set_mode) const;  // true: in the edit copy
    bool show_lineup();

    // ---- edit mode: the screen changes a copy, and party_save() writes it back
    bool is_party_set_mode() const { return is_party_set_mode_; }
    void start_party_set_mode(int in_preset);
    void reset_party_set_mode(bool in_is_dispatch);  // keeps the copy
    bool init_party_temp(int in_preset);
    party_info* party_info_temp() { return party_info_temp_ ? &*party_info_temp_ : nullptr; }
    bool party_save(int in_preset, bool in_need_notice);

    // ---- deploying by two taps: either a slot or a soldier is chosen first
    int deploy_slot() const { return deploy_slot_; }
    int deploy_soldier_index() const { return deploy_soldier_index_; }
    bool is_deploy_mode() const { return deploy_slot_ >= 0 || deploy_soldier_index_ != -1; }
    bool set_info_deploy_slot(int in_slot);
    bool set_info_deploy_unit(int in_soldier);
    void reset_deploy() { set_deploy(-1, -1); }

    // ---- the lineup that a drop would give. Slot -1 is outside the slots.
    bool is_drag_power_preview() const { return drag_.has_value(); }
    bool start_drag_power_preview(int in_soldier, int in_slot_src);
    bool set_drag_power_preview_target(int in_slot_target, bool in_is_drop_out);  // false when unchanged
    bool reset_drag_power_preview();
    std::optional<party_info> make_party_info_drag_preview() const;  // none when the drop changes nothing
    // What the editor shows: the lineup after that drop, else the edit copy. None outside edit mode.
    std::optional<party_info> make_party_info_edit() const;

  private:
    struct drag_preview {
        int soldier_index;
        int slot_src;
        int slot_target = -1;
        bool is_drop_out = false;
    };

    void set_deploy(int in_slot, int in_soldier);

    std::optional<party_info> party_info_temp_;
    std::optional<drag_preview> drag_;
    int deploy_slot_ = -1;
    int deploy_soldier_index_ = -1;
    bool is_party_set_mode_ = false;
};

}  // namespace ns_party
