#pragma once
#include <span>
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "engine/base/names.h"
#include "engine/ui/named_action.h"
#include "engine/ui/press_target.h"

class label;

// A single-line or multi-line text input.
//
//     value="Wren"  limit="12"  kind="number"  lines="true"  read_only="true"
//     change="onNameChange"  submit="onSendClick"  end="onNameEnd"        with the field's text as theirs
//
// Parts: "text" is its label, "placeholder" shows while it is empty, "caret" marks the cursor, "selection" is
// drawn behind the selected text, and "composed" underlines what an input method is composing. A text longer
// than the label's parent scrolls with the caret. Characters without a glyph can't be typed or pasted.
class text_field : public component, public press_target {
  public:
    enum class kind : int { TEXT, NUMBER, PASSWORD };
    static constexpr member_name<kind> KIND_NAMES[] = {
        {kind::TEXT, "text"}, {kind::NUMBER, "number"}, {kind::PASSWORD, "password"}};
    friend constexpr auto names_of(kind) { return std::span(KIND_NAMES); }

    event<const std::string&> event_change;
    // The enter key in a field of one line, which then loses the focus.
    event<const std::string&> event_submit;
    event<const std::string&> event_end;  // it lost the focus

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_inactive() override { leave(); }
    std::string readable_text() const override;

    void click(const pointer& in_finger) override;  // a double tap selects all

    const std::string& text() const { return text_; }
    int length() const;                        // in characters
    void set_text(std::string_view in_text);   // cut to the limit
    void show_text(std::string_view in_text);  // calls no action
    int limit() const { return limit_; }
    void set_read_only(bool in_is);

    bool has_focus() const { return focused_ == this; }
    void focus();
    void leave();
    void select_all();

  private:
    routine write();
    void stop_writing();
    void take_keys();
    bool take_edit_key(char in_key);
    void take_letter(std::string_view in_letter);
    void take_composed();
    void finish_composing();                                  // inserts the composed text
    std::string allowed(std::string_view in_letters) const;   // without those that can't be typed here
    std::string accepted(std::string_view in_letters) const;  // and the part that fits at the caret
    bool is_allowed(char32_t in_letter) const;
    void replace(size_t in_from, size_t in_to, std::string_view in_letters);
    void move_caret(size_t in_to, bool in_selects = false);
    void notify(event<const std::string&>& in_event, const named_action& in_action);
    void show();
    void ask_for_keyboard() const;
    // The label of a password shows a dot for each character.
    std::string shown_text() const;
    size_t shown_place(size_t in_byte) const;
    size_t place_of_shown(size_t in_byte) const;

    static inline ref<text_field> focused_;

    std::string text_;
    std::string composed_;           // shown at the caret, but not part of the text yet
    size_t caret_ = 0, anchor_ = 0;  // the selection is between them
    int limit_ = 0;
    kind kind_ = kind::TEXT;
    bool has_lines_ = false;
    bool is_read_only_ = false;
    double clicked_at_ = -1;
    float since_change_ = 0;  // the caret doesn't blink while it moves
    named_action change_, submit_, end_;
    routine_handle writing_;
    ref<label> shown_;
    ref<node> placeholder_, caret_mark_, selection_, underline_;
};

// Null-safe; returns false without a field. An empty text sets the fallback.
bool set_text(const ref<text_field>& in_field, std::string_view in_text, std::string_view in_else = {});
