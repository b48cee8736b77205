#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/ref.h"
#include "engine/render/drawable.h"
#include "engine/scene/measured.h"
#include "engine/text/text_layout.h"

// A text, in any language. It stands in its node's rectangle; on a node without one it stands about the
// node's place, 100 units of it to one of the world.
//
//     <text text="@SHOP" text_size="27" weight="bold" align="left" fit="16" outline="0.22"/>
//
// It obeys <color=#RRGGBB>, <size=30>, <size=75%> and <b>, each up to its end tag and inside each other.
// Any other <...> is shown as it stands.
class label : public drawable, public measured {
  public:
    void bind(binder& b) override;
    void resized() override { repaint(); }
    void paint(painter& p) override;
    bool is_of_letters() const override { return true; }
    std::string readable_text() const override;  // what stands there, without markup

    // "@SHOP" shows what the text source says for SHOP, and follows a change of language.
    const std::string& text() const { return text_; }
    void set_text(std::string_view in_text);
    // For names and messages of players inside such a text: what they wrote is no markup and no key.
    static std::string plain(std::string_view in_text);

    const text_style& style() const { return style_; }
    void set_style(const text_style& in_style);
    void set_text_color(color in_color);
    void set_text_size(float in_size);

    float preferred_width() const override;
    float preferred_height(float in_width) const override;

    // ---- characters, as a reader counts them: without markup, letters with their marks
    int characters() const;
    bool is_space(int in_character) const;               // false outside the text
    int visible_characters() const { return visible_; }  // -1: all
    void set_visible_characters(int in_count);

    // ---- for a field that is written in, whose style is plain: places in its text, in bytes
    area caret(size_t in_byte) const;                        // a line without width, in the node's space
    size_t byte_at(vec2 in_local) const;                     // the nearest place between two characters
    size_t byte_beside(size_t in_byte, int in_steps) const;  // so many characters on, or back

    // The game's language table. Nothing for an unknown key: the text is shown as it stands.
    static void set_text_source(std::function<std::optional<std::string>(std::string_view in_key)> in_source);
    static void refresh_all();  // after a change of language, for labels asleep too
    // What the language wants changed in texts that code puts together and sets. Nothing: it is fine as it
    // is.
    static void set_text_rule(std::function<std::optional<std::string>(std::string_view in_text)> in_rule);

  private:
    std::string shown() const;           // with its key looked up
    const text_layout& written() const;  // knows its letters
    const text_layout& placed() const;   // and where they stand
    void write_anew();

    std::string text_;
    text_style style_;
    int visible_ = -1;
    mutable text_layout layout_;
    mutable bool is_written_ = false;
    mutable std::optional<area> placed_in_;
};

// These do nothing where a template lacks the label; then they are false. An empty text shows the other.
bool set_text(const ref<label>& in_label, std::string_view in_text, std::string_view in_else = {});
bool set_text_color(const ref<label>& in_label, color in_color);
