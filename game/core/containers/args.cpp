/*
 * Converts a stored argument to the bool, number or string that a popup asks for.
 * convert_to_type() passes its default as out and returns it afterwards, so an out that is left
 * unwritten yields the default. The int overload goes through int64_t, and the float and bool ones
 * go through double for anything but text.
 */
#include "game/core/containers/args.h"

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "game/core/text/util_convert.h"

bool args::read(const element& in_element, int64_t& out) {
    if (auto* number = std::get_if<int64_t>(&in_element)) return out = *number, true;
    if (auto* flag = std::get_if<bool>(&in_element)) return out = *flag, true;
    // An enumeration member gives its value here, and so to int as well. The double overload has
    // no such case, so double, float and bool reads of a member fail.
    if (auto* named = std::get_if<member>(&in_element)) return out = named->value, true;
    if (auto* text = std::get_if<std::string>(&in_element)) return read_number(*text, out);
    double real = 0;
    // The limit lies just below 2^63, about 9.22e18, because casting a larger double to int64_t is
    // undefined. The negated comparison also rejects NaN, for which < is false.
    if (!read(in_element, real) || !(std::abs(real) < 9.2e18)) return false;
    out = static_cast<int64_t>(rounded_even(real));
    return true;
}

bool args::read(const element& in_element, int& out) {
    int64_t number = 0;
    // A number beyond int's range fails instead of wrapping, so 3000000000 leaves the default in
    // place.
    if (!read(in_element, number) || !std::in_range<int>(number)) return false;
    out = static_cast<int>(number);
    return true;
}

bool args::read(const element& in_element, double& out) {
    if (auto* real = std::get_if<double>(&in_element)) return out = *real, true;
    if (auto* real = std::get_if<float>(&in_element)) return out = *real, true;
    if (auto* number = std::get_if<int64_t>(&in_element)) return out = static_cast<double>(*number), true;
    if (auto* flag = std::get_if<bool>(&in_element)) return out = *flag, true;
    if (auto* text = std::get_if<std::string>(&in_element)) return read_number(*text, out);
    return false;
}

bool args::read(const element& in_element, float& out) {
    if (auto* text = std::get_if<std::string>(&in_element)) return read_number(*text, out);
    double real = 0;
    if (!read(in_element, real)) return false;
    out = static_cast<float>(real);
    return true;
}

bool args::read(const element& in_element, bool& out) {
    if (auto* text = std::get_if<std::string>(&in_element)) return read_flag(*text, out);
    double real = 0;
    if (!read(in_element, real)) return false;
    // There is no rounding first, so 0.5 reads as true.
    out = real != 0;
    return true;
}

bool args::read(const element& in_element, std::string& out) {
    if (auto* text = std::get_if<std::string>(&in_element)) {
        // Empty text is a success that leaves out alone, so the caller gets its default and
        // nothing is logged.
        if (!text->empty()) out = *text;
    } else if (auto* flag = std::get_if<bool>(&in_element)) {
        out = *flag ? "True" : "False";
    } else if (auto* number = std::get_if<int64_t>(&in_element)) {
        out = std::to_string(*number);
    } else if (auto* real = std::get_if<float>(&in_element)) {
        out = number_text(*real);
    } else if (auto* wide = std::get_if<double>(&in_element)) {
        out = number_text(*wide);
    } else {
        return false;
    }
    return true;
}

// in_reader is captured by the default argument of convert_to_type(), so the log names the line
// that reads the argument, not this one.
void args::report_wrong_type(int in_index, const std::source_location& in_reader) {
    log_error("args", "argument {} has another type than {}:{} reads", in_index, in_reader.file_name(),
              in_reader.line());
}
