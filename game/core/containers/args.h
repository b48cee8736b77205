#pragma once
#include <any>
#include <cstdint>
#include <functional>
#include <source_location>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <variant>
#include <vector>

class args;

// The argument at that index, or in_default if it is missing or null, or is read as a string and empty.
// Another type is an error, and is logged.
template <class T>
T convert_to_type(const args& in_args, int in_index, T in_default = T(),
                  std::source_location in_reader = std::source_location::current());

// Anything but a raw pointer, which could dangle, fits into args. Pass a record's key or a ref instead.
template <class T>
concept fits_args = !std::is_same_v<std::decay_t<T>, args> &&
                    (std::is_constructible_v<std::string, T> || !std::is_pointer_v<std::decay_t<T>>);

// The untyped argument list that a popup is opened with. Everything else uses typed parameters.
//
//     open(popup_enum::index::BUY, {reward_enum::type::GOODS, 5, "SHOP", [this] { buy(); }});
//     auto type = convert_to_type(in_args, 0, reward_enum::NONE);
//     auto is_sure = convert_to_type<std::function<void()>>(in_args, 3);
//
// Numbers, bools and strings convert to each other. Anything else is read only as its own type, and a number
// is not an enumeration. A lambda is stored as a std::function.
class args {
  public:
    args() = default;
    template <fits_args... T>
    args(T&&... in_elements) {
        elements_.reserve(sizeof...(T));
        (add(std::forward<T>(in_elements)), ...);
    }

    void add(fits_args auto&& in_element) {
        elements_.push_back(made(std::forward<decltype(in_element)>(in_element)));
    }
    int count() const { return static_cast<int>(elements_.size()); }
    // Whether the argument is an object of that very class.
    template <class T>
    bool holds(int in_index) const {
        return in_index >= 0 && in_index < count() &&
               std::any_cast<T>(std::get_if<std::any>(&elements_[static_cast<size_t>(in_index)]));
    }

  private:
    struct member {
        const std::type_info* enumeration;
        int64_t value;
    };
    using element = std::variant<std::monostate, bool, int64_t, float, double, std::string, member, std::any>;
    template <class T>
    friend T convert_to_type(const args&, int, T, std::source_location);
    template <class T>
    static constexpr bool CAN_BE_CALLED = requires { &T::operator(); };
    template <class T>
    static constexpr bool CAN_BE_EMPTY = requires(T t) { t.operator bool(); };

    template <class T>
    static element made(T&& in_element) {
        using type = std::decay_t<T>;
        if constexpr (std::is_same_v<type, std::nullptr_t>)
            return {};
        else if constexpr (std::is_same_v<type, bool> || std::is_floating_point_v<type>)
            return in_element;
        else if constexpr (std::is_integral_v<type>)
            return static_cast<int64_t>(in_element);
        else if constexpr (std::is_enum_v<type>)
            return member{&typeid(type), static_cast<int64_t>(in_element)};
        else if constexpr (std::is_constructible_v<std::string, T>)
            return std::string(std::forward<T>(in_element));
        else if constexpr (CAN_BE_CALLED<type> && !CAN_BE_EMPTY<type>)  // a lambda
            return std::any(std::function(std::forward<T>(in_element)));
        else
            return std::any(std::forward<T>(in_element));
    }

    // Returns false if it doesn't convert.
    static bool read(const element& in_element, bool& out);
    static bool read(const element& in_element, int& out);
    static bool read(const element& in_element, int64_t& out);
    static bool read(const element& in_element, float& out);
    static bool read(const element& in_element, double& out);
    static bool read(const element& in_element, std::string& out);
    template <class T>
    static bool read(const element& in_element, T& out) {
        if constexpr (std::is_enum_v<T>) {
            auto* found = std::get_if<member>(&in_element);
            if (!found || *found->enumeration != typeid(T)) return false;
            out = static_cast<T>(found->value);
        } else {
            auto* found = std::get_if<std::any>(&in_element);
            auto* value = std::any_cast<T>(found);
            if (!value) return false;
            out = *value;
        }
        return true;
    }

    static void report_wrong_type(int in_index, const std::source_location& in_reader);

    std::vector<element> elements_;
};

template <class T>
T convert_to_type(const args& in_args, int in_index, T in_default, std::source_location in_reader) {
    if (in_index < 0 || in_index >= in_args.count()) return in_default;
    const auto& given = in_args.elements_[static_cast<size_t>(in_index)];
    if (!std::holds_alternative<std::monostate>(given) && !args::read(given, in_default))
        args::report_wrong_type(in_index, in_reader);
    return in_default;
}
