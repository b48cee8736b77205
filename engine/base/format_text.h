#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

// One argument of format_text. Numbers are formatted independently of the locale.
class format_arg {
  public:
    format_arg(std::string_view in_text) : kind_(kind::TEXT), text_(in_text) {}
    format_arg(const std::string& in_text) : format_arg(std::string_view(in_text)) {}
    format_arg(const char* in_text) : format_arg(std::string_view(in_text ? in_text : "")) {}
    format_arg(bool in_flag) : format_arg(std::string_view(in_flag ? "true" : "false")) {}
    format_arg(float in_number) : kind_(kind::FLOAT), real_(in_number) {}
    format_arg(double in_number) : kind_(kind::DOUBLE), real_(in_number) {}
    template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>)
    format_arg(T in_number) : kind_(kind::INTEGER), integer_(static_cast<int64_t>(in_number)) {}

    void append_to(std::string& inout_text) const;

  private:
    enum class kind : uint8_t { TEXT, INTEGER, FLOAT, DOUBLE };

    kind kind_;
    int64_t integer_ = 0;
    double real_ = 0;
    std::string_view text_;
};

std::string format_list(std::string_view in_pattern, std::initializer_list<format_arg> in_values);

// Replaces the placeholders of "{0} of {1}" or "{} of {}". A placeholder without an argument is kept, and
// arguments are never scanned for placeholders.
template <class... Args>
std::string format_text(std::string_view in_pattern, const Args&... in_values) {
    return format_list(in_pattern, {format_arg(in_values)...});
}
