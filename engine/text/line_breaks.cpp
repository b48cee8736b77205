#include "engine/text/line_breaks.h"

#include <thai/thbrk.h>

#include <algorithm>
#include <set>

#include "engine/base/letters.h"
#include "engine/base/texts.h"
#include "engine/base/utf8.h"
#include "engine/text/letter_kinds.h"

namespace {
bool is_one_of(char32_t in_letter, std::u32string_view in_list) {
    return in_list.find(in_letter) != in_list.npos;
}
char32_t first_of(std::string_view in_text) { return in_text.empty() ? 0 : take_code_point(in_text); }
bool is_thai(char32_t in_letter) { return in_letter >= 0xe01 && in_letter <= 0xe5b; }
bool holds_together(char32_t in_letter) { return is_one_of(in_letter, U"\u00a0\u2007\u202f"); }
bool is_line_space(char32_t in_letter) { return is_white_space(in_letter) && !holds_together(in_letter); }
bool is_word_letter(char32_t in_letter) {
    return (in_letter >= 'a' && in_letter <= 'z') || (in_letter >= 'A' && in_letter <= 'Z') ||
           (in_letter >= 0xc0 && in_letter < 0x2000);
}
bool is_digit(char32_t in_letter) {
    return (in_letter >= '0' && in_letter <= '9') || (in_letter >= U'０' && in_letter <= U'９');
}
// Lines may break between these characters. Korean breaks only at spaces.
bool is_chinese_or_japanese(char32_t in_letter) {
    return (in_letter >= 0x2e80 && in_letter < 0xa4d0 && !(in_letter >= 0x3130 && in_letter < 0x3190)) ||
           (in_letter >= 0xf900 && in_letter < 0xfb00) || (in_letter >= 0xfe30 && in_letter < 0xfe50) ||
           (in_letter >= 0xff00 && in_letter < 0xffa0) || (in_letter >= 0x20000 && in_letter < 0x40000);
}
bool may_not_begin_line(char32_t in_letter) {
    return is_one_of(in_letter,
                     U"!%),.:;?]}¢°’”‰′″℃…‥—、。々〉》」』】〕〗〙〛〟ゝゞ・ヽヾー゛゜"
                     U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ"
                     U"！％），．：；？］｝｠｡｣､･～〜゠–‐");
}
bool may_not_end_line(char32_t in_letter) {
    return is_one_of(in_letter, U"$([{£¥‘“〈《「『【〔〖〘〚〝（［｛｟｢￡￥＄₩");
}

std::vector<std::string>& unbroken_words() {
    static std::vector<std::string> words;
    return words;
}
// The length of the longest of them that the text begins with, or 0.
size_t unbroken_word(std::string_view in_text) {
    size_t length = 0;
    for (auto& each : unbroken_words()) {
        if (!in_text.starts_with(each)) continue;
        const char32_t next = first_of(in_text.substr(each.size()));
        if (!continues_letter(next) && !is_one_of(next, U"ะาำ")) length = std::max(length, each.size());
    }
    return length;
}

// Thai word boundaries come from a dictionary, which begins anew after each word that it lacks. Between two
// phrases there is a space, which is a better place to end a line.
void find_thai_breaks(std::string_view in_text, size_t in_from, pooled_vector<line_break>& out) {
    static ThBrk* words = th_brk_new(nullptr);
    std::vector<thchar_t> letters;  // in TIS-620, the dictionary's encoding
    for (std::string_view rest = in_text.substr(in_from); !rest.empty();) {
        char32_t letter = take_code_point(rest);
        if (!is_thai(letter)) break;
        letters.push_back(static_cast<thchar_t>(letter - 0xe00 + 0xa0));
    }
    const size_t end = in_from + 3 * letters.size();  // Thai characters take 3 bytes in UTF-8
    letters.push_back(0);
    std::vector<int> starts(letters.size());
    int count = words ? th_brk_find_breaks(words, letters.data(), starts.data(), starts.size()) : 0;
    starts.resize(static_cast<size_t>(count));
    starts.insert(starts.begin(), 0);
    for (int each : starts) {
        const size_t start = in_from + 3 * static_cast<size_t>(each);
        if (start > in_from) out[start] = line_break::AFTER_FUNCTION_WORD;
        if (size_t length = unbroken_word(in_text.substr(start))) {
            if (start + length >= end) return;
            out[start + length] = line_break::AFTER_FUNCTION_WORD;
            return find_thai_breaks(in_text, start + length, out);
        }
    }
}

bool is_hiragana(char32_t in_letter) { return in_letter >= 0x3041 && in_letter < 0x3097; }
bool is_katakana(char32_t in_letter) {
    return in_letter >= 0x30a1 && in_letter <= 0x30ff && in_letter != U'・';
}
bool is_kanji(char32_t in_letter) {
    return is_chinese_or_japanese(in_letter) && in_letter >= 0x3400 && in_letter < 0xfb00;
}
bool is_particle(char32_t in_letter) { return is_one_of(in_letter, U"はがにでともをのへ"); }

// Japanese words have no spaces between them, and there is no dictionary here. But most phrases end with
// hiragana, and few begin with it.
bool may_end_phrase(char32_t in_second_before, char32_t in_before, char32_t in_letter, char32_t in_next) {
    if (is_line_space(in_before) || is_one_of(in_before, U"、。！？・：を") || may_not_end_line(in_letter))
        return true;
    if (is_hiragana(in_letter)) {
        // A noun and its particle. After kanji, other particles may belong to a verb, such as 上がる.
        bool ends_noun = is_katakana(in_second_before)
                             ? is_particle(in_before)
                             : is_kanji(in_second_before) && is_one_of(in_before, U"はの");
        const bool is_verb = is_one_of(in_letter, U"すきぞめ");  // です, できる, のぞく, はめる
        return ends_noun && !is_particle(in_letter) && !is_verb;
    }
    // 会心|ダメージ and バトル|開始, but not 大|ミミック, バトル|中 or お|城
    if (is_kanji(in_before)) return is_katakana(in_letter) && is_kanji(in_second_before);
    if (is_katakana(in_before)) return is_kanji(in_letter) && is_kanji(in_next);
    // 受け取る, 贈り物 and 縫い目 are one word, but 歩く|人 isn't.
    const bool is_compound = is_kanji(in_second_before) && is_kanji(in_letter) &&
                             is_one_of(in_before, U"いえきぎけげしせちねびべみめりれ");
    return !is_compound && !is_one_of(in_before, U"おご");
}

bool has_kana(std::string_view in_text) {
    while (!in_text.empty()) {
        char32_t letter = take_code_point(in_text);
        if (is_hiragana(letter) || is_katakana(letter)) return true;
    }
    return false;
}

bool may_break_between(char32_t in_second_before, char32_t in_before, char32_t in_letter) {
    if (in_letter == '\n' || is_line_space(in_letter)) return false;
    if (is_line_space(in_before)) return !is_one_of(in_letter, U"!?:;%)]}»·ๆ") && in_second_before != U'«';
    if (is_digit(in_before) && is_chinese_or_japanese(in_letter) && !may_not_end_line(in_letter))
        return false;  // a number and its counter, "3回"
    if (is_chinese_or_japanese(in_before) || is_chinese_or_japanese(in_letter))
        return !may_not_end_line(in_before) && !may_not_begin_line(in_letter) && !holds_together(in_before) &&
               !holds_together(in_letter);
    return is_one_of(in_before, U"-‐–—/") && is_word_letter(in_second_before) && is_word_letter(in_letter);
}

// Where a reader may pause. Thai has spaces only there.
bool ends_phrase(char32_t in_mark, char32_t in_letter) {
    return is_one_of(in_mark, U",;:–—，、：") || in_letter == '(' || (is_thai(in_mark) && is_thai(in_letter));
}

// Articles, prepositions, conjunctions and the like, which belong to the words after them. One list serves
// all languages: the few words that mean something else in another one do no harm.
bool is_function_word(std::string_view in_word) {
    static const auto list = split(
        "a about after against an and are as at before but by each every for from has have her his I if in "
        "into is its my of on or our than that the The their this to until when which while who will with "
        "without your "
        "als am an auf aus bei bis das dass dein deine deinen dem den der des die ein eine einem einen "
        "einer eines für gegen im in ins ist jede jeden jeder mit nach oder ohne sein seine sind um und "
        "pro vom von wenn zu zum zur über "
        "au aux avec ce ces chaque contre dans de des du en est et il je la le les leur ma me mon ne ou "
        "par pour quand qui sans se ses son sont sur ta tes ton un une à "
        "a al cada con contra cuando de del e el en es la las le lo los me mi mientras o para por que se "
        "sin sobre su sus tu tus un una y "
        "a ao as cada com da das de do dos e em meu na nas no nos o os ou para pela pelo por quando que "
        "se sem seu seus sua suas um uma à "
        "а без в во для до если за и из или к как ко когда на над не ни но о об от по под пока после "
        "при с со у что "
        "atau dan dari dengan di jika ke pada saat setiap si tak tanpa tiap untuk yang "
        "cho các của hoặc khi không là mỗi một những sau trong từ và với ở",
        " ");
    static const std::set<std::string, std::less<>> words(list.begin(), list.end());
    return words.contains(in_word);
}

// How well a line ends between two words.
line_break break_between_words(std::string_view in_before, std::string_view in_after) {
    if (in_before.ends_with(' ')) in_before.remove_suffix(1);
    const std::string_view last = in_before.substr(in_before.find_last_of(" \n") + 1);
    const std::string_view next = in_after.substr(0, in_after.find_first_of(" \n"));
    const bool is_suffix = is_one_of(first_of(in_after), U"的时時");  // as in 倒下的
    const bool is_number = last.find_first_not_of("0123456789,") == last.npos;
    if (is_function_word(last) || is_number || is_suffix || last.ends_with('-'))
        return line_break::AFTER_FUNCTION_WORD;
    if (is_function_word(next) || is_one_of(first_of(next), U"+-")) return line_break::BEFORE_FUNCTION_WORD;
    return line_break::MAY;
}

bool is_capital(char32_t in_letter) { return is_letter(in_letter) && upper_case(in_letter) == in_letter; }
bool ends_sentence(char32_t in_mark, char32_t in_letter, char32_t in_next) {
    if (in_mark != '.') return is_one_of(in_mark, U"!?。！？；") && in_letter != '(';
    if (is_one_of(in_letter, U"¡¿“„«")) return true;
    // An abbreviation's full stop, as in "max. LP" or "крит. урон", ends no sentence. Korean has no capitals.
    return is_capital(in_letter) && (in_letter >= 0x1100 || !is_capital(in_next));
}
}  // namespace

pooled_vector<line_break> find_line_breaks(std::string_view in_text) {
    pooled_vector<line_break> breaks(in_text.size() + 1, line_break::NO);
    char32_t before = 0, second_before = 0;
    bool is_in_thai = false;
    const bool is_japanese = has_kana(in_text);
    size_t word_end = 0;  // of a listed word
    for (std::string_view rest = in_text; !rest.empty();) {
        size_t here = in_text.size() - rest.size();
        char32_t letter = take_code_point(rest);
        const bool is_in_word = here < word_end;
        if (!is_in_word && !is_thai(letter)) word_end = here + unbroken_word(in_text.substr(here));
        if (is_thai(letter) && !is_in_thai) find_thai_breaks(in_text, here, breaks);
        is_in_thai = is_thai(letter);
        if (continues_letter(letter)) continue;
        if (before == '\n') {
            breaks[here] = line_break::MUST;
        } else if (before && may_break_between(second_before, before, letter)) {
            const bool is_in_phrase =
                is_in_word || (is_japanese && !may_end_phrase(second_before, before, letter, first_of(rest)));
            const char32_t mark = is_line_space(before) ? second_before : before;
            if (is_in_phrase)
                breaks[here] = line_break::IN_PHRASE;
            else if (ends_sentence(mark, letter, first_of(rest)))
                breaks[here] = line_break::AFTER_SENTENCE;
            else if (ends_phrase(mark, letter))
                breaks[here] = line_break::AFTER_PHRASE;
            else
                breaks[here] = break_between_words(in_text.substr(0, here), in_text.substr(here));
        }
        second_before = std::exchange(before, letter);
    }
    if (before == '\n') breaks.back() = line_break::MUST;
    return breaks;
}

void set_unbroken_words(std::string_view in_words) {
    unbroken_words() = split(in_words, " ");
    for (auto& each : unbroken_words()) std::ranges::replace(each, '_', ' ');
}
