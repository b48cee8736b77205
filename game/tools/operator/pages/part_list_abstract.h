#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/rows.h"
#include "game/tools/edit_record.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_op_tool {

// One value of a row. Without `write` it is plain text; with it, an input field.
struct cell_data {
    std::string caption;
    std::function<std::string()> read;
    std::function<void(std::string_view)> write;  // at the end of an edit that changed the text
    bool is_editable = true;
};

// A button of a row. It needs check_work_enable(), and the page is rebuilt after it.
struct action_data {
    std::string caption;
    std::function<void()> run;
};

struct row_data {
    std::string key;  // the row's node is named "row_KEY"
    std::string name;
    std::vector<cell_data> cells;
    std::vector<action_data> actions;
};

// A data page with one row per record. A subclass only describes its rows; every refresh rebuilds them from
// the stores.
class part_list_abstract : public part_abstract {
  public:
    void bind(binder& b) override;

  protected:
    virtual void add_items() = 0;
    void add_item(row_data in_row);

    static cell_data text_cell(std::string in_caption, std::string in_text);
    static cell_data have_cell(bool in_is_owned);
    // For a whole number of 0 or more; any other input is dropped.
    static cell_data count_cell(std::string in_caption, std::function<int()> in_read,
                                std::function<void(int)> in_write);
    // The same, but it writes only if check_work_enable() agrees.
    static cell_data work_cell(std::string in_caption, std::function<int()> in_read,
                               std::function<void(int)> in_write);

  private:
    void refresh_contents(const args&) final;

    row_maker row_;
    ref<node> txt_empty_;
    std::vector<ref<node>> items_;
};

}  // namespace ns_op_tool
