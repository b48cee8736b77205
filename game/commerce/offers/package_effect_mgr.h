#pragma once
#include "game/core/manager.h"

struct sprite;

namespace ns_iap {

struct iap_data;

struct package_effect_enum {
    enum class type : int {
        NONE = -1,
        AD_FREE,
        BACKPACK,
        MASTER_PASS,
        DUNGEON_EXPLORER,
        SANDMAN,
        GUILD_PERMIT,
        PARADE,
        END
    };
    enum class state : int { NOT_READY = -1, NOT_APPLIED, APPLIED, APPLIED_REMAIN, EVENT };
    enum class action : int { NONE = -1, SHOP_PACKAGE, PARADE };
};

struct package_effect_state {
    package_effect_enum::state state = package_effect_enum::state::NOT_READY;
    int remain_sec = 0;  // of APPLIED_REMAIN
    bool is_rebuy_enable = false;

    bool is_applied() const;
    bool is_action_enable() const;  // its button buys, or leads to where it is sold
};

struct package_effect_data {
    package_effect_enum::type type = package_effect_enum::type::NONE;
    std::string id;                                    // ends the keys of its name and its description
    std::string icon;                                  // in the atlas COMMON
    std::function<package_effect_state()> func_state;  // none: NOT_READY
    package_effect_enum::action action = package_effect_enum::action::SHOP_PACKAGE;
    int iap_index = -1;  // an effect is listed once the catalogue sells its package
};

// The lasting benefits of bought packages, with their states, texts and buttons. Dormant: the catalogue sells
// no package, so no effect is listed.
class package_effect_mgr : public manager<package_effect_mgr> {
  public:
    using type = package_effect_enum::type;

    void init() override;
    void add(package_effect_data in_effect) { items_.push_back(std::move(in_effect)); }

    const package_effect_data* get_data(type in_type) const;  // null for none
    package_effect_state get_state(type in_type) const;
    bool is_visible(type in_type) const { return get_product(in_type); }
    std::vector<type> visible_type_list() const;

    const sprite* get_icon(type in_type) const;  // null for none

    // ---- texts; empty for an unknown effect
    std::string str_name(type in_type) const;
    std::string str_desc(type in_type) const;
    std::string str_cost(type in_type) const;
    static std::string str_state(const package_effect_state& in_state);
    std::string str_btn(type in_type, const package_effect_state& in_state) const;

    // ---- buttons
    void on_click(type in_type);
    bool do_action(type in_type);
    bool show_detail(type in_type);
    bool buy(type in_type);

  private:
    const iap_data* get_product(type in_type) const;

    std::vector<package_effect_data> items_;
};

}  // namespace ns_iap
