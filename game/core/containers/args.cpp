#include "game/core/containers/args.h"

#include "engine/base/numbers.h"
#include "game/core/text/util_convert.h"

bool args::read(const thing& in_thing, int64_t& out) {
    if (auto* number = std::get_if<int64_t>(&in_thing)) return out = *number, true;
    if (auto* flag = std::get_if<bool>(&in_thing)) return out = *flag, true;
    if (auto* named = std::get_if<member>(&in_thing)) return out = named->value, true;
    if (auto* text = std::get_if<std::string>(&in_thing)) return read_number(*text, out);
    double real = 0;
    if (!read(in_thing, real) || !(std::abs(real) < 9.2e18)) return false;
    out = static_cast<int64_t>(rounded_even(real));
    return true;
}

bool args::read(const thing& in_thing, int& out) {
    int64_t number = 0;
    if (!read(in_thing, number) || !std::in_range<int>(number)) return false;
    out = static_cast<int>(number);
    return true;
}

bool args::read(const thing& in_thing, double& out) {
    if (auto* real = std::get_if<double>(&in_thing)) return out = *real, true;
    if (auto* real = std::get_if<float>(&in_thing)) return out = *real, true;
    if (auto* number = std::get_if<int64_t>(&in_thing)) return out = static_cast<double>(*number), true;
    if (auto* flag = std::get_if<bool>(&in_thing)) return out = *flag, true;
    if (auto* text = std::get_if<std::string>(&in_thing)) return read_number(*text, out);
    return false;
}

bool args::read(const thing& in_thing, float& out) {
    if (auto* text = std::get_if<std::string>(&in_thing)) return read_number(*text, out);
    double real = 0;
    if (!read(in_thing, real)) return false;
    out = static_cast<float>(real);
    return true;
}

bool args::read(const thing& in_thing, bool& out) {
    if (auto* text = std::get_if<std::string>(&in_thing)) return read_flag(*text, out);
    double real = 0;
    if (!read(in_thing, real)) return false;
    out = real != 0;
    return true;
}

bool args::read(const thing& in_thing, std::string& out) {
    if (auto* text = std::get_if<std::string>(&in_thing)) {
        if (!text->empty()) out = *text;
    } else if (auto* flag = std::get_if<bool>(&in_thing)) {
        out = *flag ? "True" : "False";
    } else if (auto* number = std::get_if<int64_t>(&in_thing)) {
        out = std::to_string(*number);
    } else if (auto* real = std::get_if<float>(&in_thing)) {
        out = number_text(*real);
    } else if (auto* wide = std::get_if<double>(&in_thing)) {
        out = number_text(*wide);
    } else {
        return false;
    }
    return true;
}
