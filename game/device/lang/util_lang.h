#pragma once
#include <string>
#include <string_view>

#include "game/device/lang/lang_enum.h"

// Language-specific typography and grammar. Overloads without a language use the player's.
class util_lang {
  public:
    using lang_type = lang_enum::lang_type;

    static lang_type current();  // the player's

    // ---- numbers
    static std::string str_decimal_point(float in_number);
    static std::string str_decimal_point(std::string_view in_number);  // "12.5" -> "12,5"
    static std::string_view str_mark_decimal_point(lang_type in_lang);
    static std::string_view str_mark_digit_division(lang_type in_lang);
    static std::string_view str_mark_percent(lang_type in_lang);  // "%", in some languages after a space
    static std::string str_roman(int in_number);                  // 1 to 3999

    // ---- marks
    // Converts 'single quotes' to the language's own quotation marks.
    static std::string convert_lang(std::string_view in_text);
    static std::string convert_lang(std::string_view in_text, lang_type in_lang);
    // Adapts the parentheses to the language: "a (b)" or "a(b)".
    static std::string str_parentheses_exception(std::string_view in_text);
    static std::string str_parentheses_exception(std::string_view in_text, lang_type in_lang);

    // ---- Korean particles, which depend on how a name ends: type 1 or 0. Empty
    // elsewhere.
    static std::string str_name_sub_type1(int in_type);
    static std::string str_name_sub_type2(int in_type);
    static std::string str_name_sub_type3(int in_type);
    static std::string str_name_sub_type4(int in_type);
    static int get_name_sub_type_using_num(int in_number);

    // ---- words
    static std::string str_click();  // "Touch", or "Click" where there is a mouse
    static std::string str_name_brief(std::string_view in_name, int in_max_length);  // "Bart.."
    static std::string str_not_enough_goods(int in_kind);  // "Not enough {0}" for a kind of goods
    static std::string_view get_str_equip(bool in_is_equip, int in_name_sub_type);  // a key
};
