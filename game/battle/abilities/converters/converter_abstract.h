#pragma once
#include <span>

template <class Type1, class Type2>
struct converter_pair {
    Type1 type1;
    Type2 type2;
};

// A two-way map between two enumerations, over a constant list of pairs. A value that is listed with several
// partners maps to the last of them. A lookup without a pair returns its second argument, by default -1.
//
//     constexpr converter_pair<sound, effect> PAIRS[] = {{sound::HIT, effect::SPARK}};
//     effect get_effect(sound in_sound) { return converter_abstract(PAIRS).get_type2(in_sound); }
template <class Type1, class Type2>
class converter_abstract {
  public:
    using pair = converter_pair<Type1, Type2>;

    constexpr converter_abstract() = default;
    template <size_t COUNT>
    constexpr explicit converter_abstract(const converter_pair<Type1, Type2> (&in_pairs)[COUNT])
        : pairs_(in_pairs) {}

    constexpr bool is_exist_type1(Type2 in_value) const { return last(&pair::type2, in_value); }
    constexpr bool is_exist_type2(Type1 in_value) const { return last(&pair::type1, in_value); }
    constexpr Type1 get_type1(Type2 in_value, Type1 in_absent = static_cast<Type1>(-1)) const {
        const pair* found = last(&pair::type2, in_value);
        return found ? found->type1 : in_absent;
    }
    constexpr Type2 get_type2(Type1 in_value, Type2 in_absent = static_cast<Type2>(-1)) const {
        const pair* found = last(&pair::type1, in_value);
        return found ? found->type2 : in_absent;
    }

  private:
    template <class Key>
    constexpr const pair* last(Key pair::* in_side, Key in_value) const {
        for (size_t i = pairs_.size(); i-- > 0;) {
            if (pairs_[i].*in_side == in_value) return &pairs_[i];
        }
        return nullptr;
    }

    std::span<const pair> pairs_;
};
