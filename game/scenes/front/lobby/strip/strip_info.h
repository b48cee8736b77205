#pragma once
#include <array>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "game/core/manager.h"
#include "game/scenes/front/lobby/strip/lobby_strip_enum.h"

namespace ns_lobby_strip {

// A notice, the text pattern of a feed type, or a tip, as the server sends it.
struct strip_item_info {
    int type = -1;
    bool is_use = true;
    std::string txt;  // empty: the language table's text, if it has one
};

// The strip's texts from the server, by category.
class strip_item_info_mgr : public manager<strip_item_info_mgr> {
  public:
    using category = lobby_strip_enum::category;

    void reset() { items_ = {}; }
    void add_item(category in_category, strip_item_info in_item);  // replaces one of the same type
    const std::vector<strip_item_info>& get_list(category in_category) const;
    std::string get_text(category in_category, int in_type) const;
    std::vector<int> make_tip_type_list() const;  // the server's tips, or else the language table's
    bool is_feed_enable(lobby_strip_enum::feed_type in_type) const;  // whether such feats are reported

  private:
    const strip_item_info* get_item(category in_category, int in_type) const;

    std::array<std::vector<strip_item_info>, static_cast<size_t>(category::END)> items_;
};

// One feat of a player.
struct strip_feed_info {
    int64_t time = -1;
    int id = -1;
    std::string name;
    lobby_strip_enum::feed_type feed_type = lobby_strip_enum::feed_type::NONE;
    int param1 = -1, param2 = -1;  // a soldier; a jewel's part and tier; or a league

    std::pair<int64_t, int> key() const { return {time, id}; }
    bool is_valid() const;
};

// The recent feats. Each is shown once for as long as the server keeps sending it.
class strip_feed_info_mgr : public manager<strip_feed_info_mgr> {
  public:
    void reset();
    void set_pool(std::vector<strip_feed_info> in_entries);
    std::optional<strip_feed_info> pop();  // the next that was not shown yet

  private:
    std::vector<strip_feed_info> pool_;
    std::set<std::pair<int64_t, int>> consumed_;
};

}  // namespace ns_lobby_strip
