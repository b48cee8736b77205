#pragma once
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "engine/base/names.h"
#include "engine/scene/component.h"
#include "engine/ui/press_target.h"

class label;

// A line or more that the player types.
//
//     text=""  limit="12"  kind="number"  lines="true"  read_only="true"
//     change="onNameChange"  submit="onSendClick"  end="onNameEnd"               their text is the field's
//
// Parts: "text" is the label that shows it; all others are optional. "placeholder" is seen while there is
// none, "caret" stands where typing goes on, "selection" lies behind what is selected. A text wider than the
// label's parent moves along with the caret.
class text_field : public component, public press_target {
  public:
    enum class kind : int { TEXT, NUMBER, PASSWORD };

    event<const std::string&> event_change;
    event<const std::string&> event_submit;  // the enter key, in a field of one line
    event<const std::string&> event_end;     // it had the focus, and lost it

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void update() override;
    void became_inactive() override { leave(); }
    std::string says() const override;

    void click(const pointer& in_finger) override;

    const std::string& text() const { return text_; }
    int length() const;                        // in letters
    void set_text(std::string_view in_text);   // cut to the limit
    void show_text(std::string_view in_text);  // tells nobody
    int limit() const { return limit_; }
    void set_limit(int in_letters);  // below 1: none
    void set_read_only(bool in_is);

    bool has_focus() const { return focused_ == this; }
    void focus();
    void leave();
    void select_all();
    static text_field* focused() { return focused_.get(); }

  private:
    friend constexpr auto names_of(kind);

    void type(std::string_view in_typed);
    void insert(std::string_view in_letters);
    void erase(size_t in_from, size_t in_to);
    void move_caret(size_t in_to);
    bool is_welcome(uint32_t in_letter) const;
    void tell();
    void show();
    std::string shown_text() const;

    static inline ref<text_field> focused_;

    std::string text_;
    size_t caret_ = 0, anchor_ = 0;  // bytes; what lies between them is selected
    int limit_ = 0;
    kind kind_ = kind::TEXT;
    bool has_lines_ = false;
    bool is_read_only_ = false;
    float since_typed_ = 0;  // the caret blinks while nothing happens
    std::string change_, submit_, end_;
    ref<label> shown_;
    ref<node> placeholder_, caret_mark_, selection_mark_;
};

constexpr member_name<text_field::kind> TEXT_FIELD_KINDS[] = {{text_field::kind::TEXT, "text"},
                                                              {text_field::kind::NUMBER, "number"},
                                                              {text_field::kind::PASSWORD, "password"}};
constexpr auto names_of(text_field::kind) { return std::span(TEXT_FIELD_KINDS); }

// Does nothing where a template lacks it; then it is false.
bool set_text(const ref<text_field>& in_field, std::string_view in_text);
