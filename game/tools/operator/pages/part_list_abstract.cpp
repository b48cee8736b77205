/*
 * Turns the rows that a data page describes into widgets and carries the operator's input back. A
 * refresh drops the old rows and calls the page's add_items, which hands each row to add_item; the
 * row then makes a cell for each value and a button for each action. Cells and buttons hold the
 * functions given by the page, so a write goes straight to the page's store. An edited cell reads
 * its own value again, while a clicked action rebuilds the whole page.
 */
#include "game/tools/operator/pages/part_list_abstract.h"

#include "engine/base/numbers.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/text_field.h"
#include "game/core/node_helpers.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/operator/screens/work_widgets.h"

namespace ns_op_tool {

// Serves both templates, the text cell and the input cell. That is why the value label and the
// input field are optional parts and only the caption is required.
class cell : public component {
  public:
    void bind(binder& b) override;
    void set_info(cell_data in_data);

  private:
    void onEndEdit();

    cell_data data_;
    ref<label> txt_caption_, txt_value_;
    ref<text_field> input_value_;
};
REGISTER_COMPONENT(ns_op_tool::cell);

void cell::bind(binder& b) {
    b.part("txt_caption", txt_caption_);
    b.optional_part("txt_value", txt_value_);
    b.optional_part("input_value", input_value_);
    b.action("onEndEdit", &cell::onEndEdit);
}

void cell::set_info(cell_data in_data) {
    data_ = std::move(in_data);
    body().set_name(data_.caption);
    set_text(txt_caption_, data_.caption);
    set_text(txt_value_, data_.read());
    // Without an input field set_text returns false, and a text cell is finished here. An input
    // field must carry an obj_working_check, which is used without a null check.
    if (!set_text(input_value_, data_.read())) return;
    input_value_->body().get<user::obj_working_check>()->set_is_editable(data_.is_editable);
}

// Large amounts are shown rounded, so writing an untouched text back would change them.
void cell::onEndEdit() {
    if (input_value_->text() == data_.read()) return;
    data_.write(input_value_->text());
    // Shows what the store really holds now. If the count is 5 and "-3" is typed, count_cell
    // ignores the input and the field returns to "5".
    set_text(input_value_, data_.read());
}

class item : public component {
  public:
    void bind(binder& b) override;
    void set_info(row_data in_row, part_abstract& in_page);

  private:
    ref<label> txt_name_;
    row_maker text_cell_, input_cell_, action_;
};
REGISTER_COMPONENT(ns_op_tool::item);

void item::bind(binder& b) {
    b.part("txt_name", txt_name_);
    b.rows("text_cell", text_cell_);
    b.rows("input_cell", input_cell_);
    b.rows("action", action_);
}

void item::set_info(row_data in_row, part_abstract& in_page) {
    body().set_name("row_" + in_row.key);
    set_text(txt_name_, in_row.name);
    for (cell_data& each : in_row.cells) {
        // The presence of a write function alone decides between an input cell and a text cell.
        if (auto* made = (each.write ? input_cell_ : text_cell_).make<cell>())
            made->set_info(std::move(each));
    }
    for (action_data& each : in_row.actions) {
        auto* made = action_.make<button>();
        if (!made) continue;
        made->set_text(each.caption);
        // The page is held by plain pointer, which works because the page owns the rows and so
        // outlives their buttons. The refresh comes last, since it disposes of the row that
        // contains this button.
        on(made->event_click, [run = std::move(each.run), page = &in_page](button&) {
            if (!op_tool_mgr::instance().check_work_enable()) return;
            run();
            page->force_refresh();
        });
    }
}

void part_list_abstract::bind(binder& b) {
    b.rows("row", row_);
    b.part("txt_empty", txt_empty_);
}

void part_list_abstract::refresh_contents(const args&) {
    // The old rows must go before add_items runs, or the new ones would be added after them.
    dispose_game_obj_list(items_);
    add_items();
    set_visible_obj(txt_empty_, items_.empty());
}

void part_list_abstract::add_item(row_data in_row) {
    auto* made = row_.make<item>();
    if (!made) return;
    // The row is listed before it is filled, so the next refresh disposes of it. A row that
    // couldn't be made is skipped and doesn't count against the empty text.
    items_.emplace_back(&made->body());
    made->set_info(std::move(in_row), *this);
}

cell_data part_list_abstract::text_cell(std::string in_caption, std::string in_text) {
    return {std::move(in_caption), [in_text] { return in_text; }};
}

cell_data part_list_abstract::have_cell(bool in_is_owned) {
    return text_cell("have", in_is_owned ? "True" : "False");
}

// Text that isn't a number, or is below 0, is dropped without a message; 0 itself is passed on.
cell_data part_list_abstract::count_cell(std::string in_caption, std::function<int()> in_read,
                                         std::function<void(int)> in_write) {
    return {std::move(in_caption), [in_read] { return std::to_string(in_read()); },
            [in_write](std::string_view in_text) {
                if (int value = -1; read_number(in_text, value) && value >= 0) in_write(value);
            }};
}

// The number is checked first and the lock second, so unreadable text doesn't bring up the message
// about a missing lock.
cell_data part_list_abstract::work_cell(std::string in_caption, std::function<int()> in_read,
                                        std::function<void(int)> in_write) {
    return count_cell(std::move(in_caption), std::move(in_read), [in_write](int in_value) {
        if (op_tool_mgr::instance().check_work_enable()) in_write(in_value);
    });
}

}  // namespace ns_op_tool
