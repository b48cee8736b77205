#pragma once
#include "game/battle/flow/team_enum.h"

namespace ns_preset {

struct preset_enum {
    enum class type : int {
        REAL,     // in use
        SELECT,   // looked at
        RESERVED  // to be applied at the next opportunity
    };
};

// The base of numbered presets: lineups, jewels, backpacks. During a stage run the active preset can't change
// at once, so the viewed and the reserved one may differ from it. Elsewhere all three are the same.
class preset_controller_abstract {
  public:
    using type = preset_enum::type;
    using team_type = ns_team::team_enum::team_type;
    virtual ~preset_controller_abstract() = default;

    void reset() { preset_value_select_ = preset_value_reserved_ = -1; }
    void reset_preset_select() { preset_value_select_ = -1; }
    void reset_preset_reserved() { preset_value_reserved_ = -1; }

    // Returns -1 if none is viewed or reserved; with in_is_convert_error the active one instead.
    int get_preset(type in_type, team_type in_team = team_type::MY_TEAM,
                   bool in_is_convert_error = false) const;
    int get_preset_convert_error(type in_type) const { return get_preset(in_type, team_type::MY_TEAM, true); }
    int preset_real() const { return get_preset_convert_error(type::REAL); }
    int preset_select() const { return get_preset_convert_error(type::SELECT); }
    int preset_reserved() const { return get_preset_convert_error(type::RESERVED); }

    // False if nothing changed.
    bool do_preset_select(int in_preset, bool in_is_dispatch);
    bool do_preset_reserved(int in_preset);
    bool check_preset_reserved() const;  // whether a different preset is reserved

    // Activates the reserved preset; the caller then rebuilds what depends on it. False if there is none.
    virtual bool refresh_preset_reserved(bool in_is_process_after) = 0;

  protected:
    virtual int get_preset_default(team_type in_team) const = 0;  // the active one
    virtual void dispatch_select(int in_preset) = 0;

  private:
    int preset_value_select_ = -1, preset_value_reserved_ = -1;
};

}  // namespace ns_preset
