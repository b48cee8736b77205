/*
 * Defines the game's languages and the device languages, each with a table of names that
 * names_of() returns as a span. The numbers of lang_type also serve as indexes: ENG to RUS run
 * from 0 to 12, and LANG_CODES follows the same order. The numbers of system_type are external
 * values and can't be used that way.
 */
#pragma once
#include <span>
#include <string_view>

#include "engine/base/names.h"

// The game's languages.
namespace lang_enum {

enum class lang_type : int {
    // Being negative, it must be checked for before a language is used as an index.
    NONE = -1,  // not chosen yet
    ENG,
    KR,
    ZH_CN,  // simplified
    ZH_TW,  // traditional
    JP,
    GER,
    FR,
    POR,
    SPN,
    THAI,
    VIET,
    IND,
    RUS,
    // Equals 13, the number of real languages, and has no name in the table. A new language
    // belongs before it, with its code at the same position in LANG_CODES.
    END,
};
constexpr member_name<lang_type> LANG_TYPE_NAMES[] = {
    {lang_type::NONE, "NONE"},   {lang_type::ENG, "ENG"},     {lang_type::KR, "KR"},
    {lang_type::ZH_CN, "ZH_CN"}, {lang_type::ZH_TW, "ZH_TW"}, {lang_type::JP, "JP"},
    {lang_type::GER, "GER"},     {lang_type::FR, "FR"},       {lang_type::POR, "POR"},
    {lang_type::SPN, "SPN"},     {lang_type::THAI, "THAI"},   {lang_type::VIET, "VIET"},
    {lang_type::IND, "IND"},     {lang_type::RUS, "RUS"}};
constexpr auto names_of(lang_type) { return std::span(LANG_TYPE_NAMES); }

// Their file and folder names, from ENG on.
constexpr std::string_view LANG_CODES[] = {"eng", "kr",  "cn",  "tw",  "jp",  "ger", "fra",
                                           "por", "spn", "tai", "vet", "ind", "rus"};
// Valid indexes are 0 to 12; ZH_CN, for example, is 2 and gives "cn".
constexpr auto lang_codes() { return std::span(LANG_CODES); }

// Device languages, with the numbers and names that the server uses. Others count as English.
enum class system_type : int {
    // Chinese with no script stated, as opposed to 40 and 41 below.
    CHINESE = 6,
    ENGLISH = 10,
    FRENCH = 14,
    GERMAN = 15,
    INDONESIAN = 20,
    JAPANESE = 22,
    KOREAN = 23,
    PORTUGUESE = 28,
    RUSSIAN = 30,
    SPANISH = 34,
    THAI = 36,
    VIETNAMESE = 39,
    CHINESE_SIMPLIFIED = 40,
    CHINESE_TRADITIONAL = 41,
};
constexpr member_name<system_type> SYSTEM_TYPE_NAMES[] = {
    {system_type::CHINESE, "Chinese"},
    {system_type::ENGLISH, "English"},
    {system_type::FRENCH, "French"},
    {system_type::GERMAN, "German"},
    {system_type::INDONESIAN, "Indonesian"},
    {system_type::JAPANESE, "Japanese"},
    {system_type::KOREAN, "Korean"},
    {system_type::PORTUGUESE, "Portuguese"},
    {system_type::RUSSIAN, "Russian"},
    {system_type::SPANISH, "Spanish"},
    {system_type::THAI, "Thai"},
    {system_type::VIETNAMESE, "Vietnamese"},
    {system_type::CHINESE_SIMPLIFIED, "ChineseSimplified"},
    {system_type::CHINESE_TRADITIONAL, "ChineseTraditional"}};
constexpr auto names_of(system_type) { return std::span(SYSTEM_TYPE_NAMES); }

}  // namespace lang_enum
