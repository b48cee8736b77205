#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/ref.h"
#include "engine/render/drawable.h"
#include "engine/scene/measured.h"
#include "engine/text/text_layout.h"

// A text in any language, laid out in its node's rectangle. Without a rectangle it is centred on the node,
// 100 units to a world unit.
//
//     <text text="@SHOP" text_size="27" weight="bold" align="left" fit="16" outline="0.22"/>
//
// Supports the nestable tags <color=#RRGGBB>, <size=30>, <size=75%> and <b>. Any other <...> is shown
// literally.
class label : public drawable, public measured {
  public:
    void bind(binder& b) override;
    void resized() override { repaint(); }
    void paint(painter& p) override;
    bool is_text() const override { return true; }
    std::string readable_text() const override;  // the shown text without markup

    // "@SHOP" shows the translation of the key SHOP, and follows language changes.
    const std::string& text() const { return text_; }
    void set_text(std::string_view in_text);
    // What "@SHOP" shows, for a translation with placeholders. Any other text stays as it is.
    static std::string translated(const std::string& in_text);
    // Escapes a player's name or message, so that it is neither markup nor a key.
    static std::string plain(std::string_view in_text);

    const text_style& style() const { return style_; }
    void set_style(const text_style& in_style);
    void set_text_color(color in_color);

    const text_layout& placed() const;  // shaped and positioned

    float preferred_width() const override;
    float preferred_height(float in_width) const override;

    // ---- characters: grapheme clusters, without markup
    int characters() const;
    bool is_space(int in_character) const;               // false outside the text
    int visible_characters() const { return visible_; }  // -1: all
    void set_visible_characters(int in_count);

    // ---- for text fields, which use a plain style: positions are byte offsets
    area caret(size_t in_byte) const;                        // a zero-width rectangle in the node's space
    size_t byte_at(vec2 in_local) const;                     // the nearest character boundary
    size_t byte_beside(size_t in_byte, int in_steps) const;  // that many characters forward or back

    // Sets the translation lookup. An unknown key is shown literally.
    static void set_text_source(std::function<std::optional<std::string>(std::string_view in_key)> in_source);
    static void refresh_all();  // after a language change; includes inactive labels
    // Sets a language-specific post-processing of texts that code sets. It returns nullopt to leave a text
    // unchanged.
    static void set_text_rule(std::function<std::optional<std::string>(std::string_view in_text)> in_rule);

  private:
    std::string shown() const;           // after the key lookup
    const text_layout& written() const;  // shaped
    void invalidate_layout();

    std::string text_;
    text_style style_;
    int visible_ = -1;
    mutable text_layout layout_;
    mutable bool is_written_ = false;
    mutable std::optional<area> placed_in_;
};

// Null-safe setters, which return false without a label. An empty text shows the fallback.
bool set_text(const ref<label>& in_label, std::string_view in_text, std::string_view in_else = {});
bool set_text_color(const ref<label>& in_label, color in_color);
