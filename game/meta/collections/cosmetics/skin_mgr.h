#pragma once
#include "game/meta/collections/cosmetics/cosmetic_mgr.h"
#include "game/meta/collections/cosmetics/cosmetic_store.h"

// The hero's costumes. They are dormant: nothing grants one or opens the wardrobe, and the boot doesn't load
// their table, so the hero keeps his own model.
namespace ns_skin {

struct skin_enum {
    static constexpr int INDEX_EVENT = 9;
    static constexpr int COUNT = 11;
};

struct skin_data : ns_cosmetic::cosmetic_data {
    std::string name_lang;
    std::string filename;  // of the hero model
    int order = -1;

    void fields(archive& a);
};

class local_data : public manager<local_data>, public local_json_data::local_data_abstract<skin_data> {
  public:
    local_data() : local_data_abstract("data_skin") {}
};

class skin_mgr : public manager<skin_mgr> {
  public:
    static constexpr int count_max = skin_enum::COUNT;
    static constexpr int EVENT_TEAM_LV_MIN = 3;

    void init() override;

    folded_event<int> event_refresh;
    event<int> event_select;       // the player tapped it in the list
    event<int> event_select_succ;  // a team wears another skin

    const skin_data* get_data(int in_index) const {
        return local_data::instance().get_data_using_list_index(in_index);
    }
    std::string get_filename(int in_index) const;  // empty: the hero's own model
    std::string str_name(int in_index) const;
    const sprite* get_pic_icon(int in_index) const;  // null for a negative index

    bool show_manage();
    bool show_overview(int in_index);

    // Asks the server to mail the event skin. It counts as taken once the server has agreed.
    bool check_event_take(int in_team_lv);
};

// One team's skins. Any index can be owned, whatever the table holds.
class skin_info_mgr : public ns_save_data::team_saved<skin_info_mgr>, public ns_cosmetic::cosmetic_store {
  public:
    struct saved_data {
        item_map items;
        int select_skin_index = ns_cosmetic::INDEX_DEFAULT;
        void fields(archive& a);
    };
    void init() override { load_from_save_data({}); }
    saved_data make_save_data() const { return {items_, select_skin_index()}; }
    bool load_from_save_data(saved_data in_data);
    std::string save_to_log() override;

    int select_skin_index() const { return equip_index(); }
    static int get_select_skin_index(team_type in_team);  // -1 for any but the two teams

  private:
    bool is_offered(int in_index) const override { return in_index >= 0; }
    void on_item_change(int in_index) override;
    void on_equip_change() override;
};

class skin_info_mgr_my : public ns_save_data::store_of_team<skin_info_mgr_my, skin_info_mgr,
                                                            ns_team::team_enum::team_type::MY_TEAM> {};
class skin_info_mgr_enemy : public ns_save_data::store_of_team<skin_info_mgr_enemy, skin_info_mgr,
                                                               ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_skin
