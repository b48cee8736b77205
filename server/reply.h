#pragma once
#include <string>
#include <string_view>
#include <type_traits>

namespace server {

// A response: elements separated by "|". The first is unused and the second is usually the
// result. Lists are closed by end().
//
//     reply(1, nickname)                                    0|1|Wren
//     reply list(1);
//     for (...) list.add(id, amount);  return list.end();   0|1|7|100|8|50|end
class reply {
  public:
    template <class... Elements>
    explicit reply(const Elements&... in_elements) {
        add(in_elements...);
    }
    static reply plain(std::string in_text);  // a body that isn't split into elements

    template <class... Elements>
    reply& add(const Elements&... in_elements) {
        (put(in_elements), ...);
        return *this;
    }
    reply& end() {
        text_ += "|end";
        return *this;
    }

    std::string text() const;

  private:
    // A bar would split the element and "end" would close a list, so they become " " and "end ".
    void put(std::string_view in_element);
    void put(double in_fraction);  // with a decimal point, whatever the locale
    template <class T>
    requires std::is_integral_v<T>
    void put(T in_number) {
        put(std::string_view(std::to_string(in_number)));
    }

    std::string text_ = "0";
};

}  // namespace server
