#pragma once
#include <concepts>
#include <span>
#include <string_view>

// The names of an enumeration's members, declared beside it:
//
//     enum class ease : int { LINEAR, OUT_QUAD };
//     constexpr member_name<ease> EASE_NAMES[] = {{ease::LINEAR, "linear"}, {ease::OUT_QUAD, "out_quad"}};
//     constexpr auto names_of(ease) { return std::span(EASE_NAMES); }
//
// An enumeration inside a class declares names_of as a friend there.
template <class E>
struct member_name {
    E value;
    std::string_view name;
};

template <class E>
concept named_enum = std::is_enum_v<E> && requires(E e) { names_of(e); };

template <named_enum E>
constexpr std::string_view name_of(E in_value) {
    for (auto& each : names_of(in_value)) {
        if (each.value == in_value) return each.name;
    }
    return {};
}

// Returns false for an unknown name and leaves the value unchanged.
template <named_enum E>
constexpr bool read_name(std::string_view in_name, E& inout_value) {
    for (auto& each : names_of(inout_value)) {
        if (each.name == in_name) return inout_value = each.value, true;
    }
    return false;
}
