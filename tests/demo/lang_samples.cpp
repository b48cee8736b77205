/*
 * Fills a set of labels with fixed sample values, formatted by the same helpers and language texts
 * that the game uses. bind() connects the labels, and became_active() writes them all in one go.
 * The texts are not refreshed in between, so a change of language shows after the component has
 * become active again.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/numbers/BBNumber.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/day_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_lang {

// Shows how the current language formats numbers, times and long messages, for play files and translators.
class lang_samples : public component {
  public:
    void bind(binder& b) override {
        b.part("numbers", numbers_);
        b.part("times", times_);
        b.part("days", days_);
        b.part("shortage", shortage_);
        b.part("quotes", quotes_);
        b.part("sleep", sleep_);
        b.part("version", version_);
    }
    void became_active() override {
        using ns_time::time_mgr;
        // Each unit has a different count, 2 days, 4 hours, 5 minutes and 6 seconds, so a missing
        // or swapped unit stands out in the three styles below.
        constexpr int SECONDS = 2 * time_mgr::DAY_SEC + 4 * time_mgr::HOUR_SEC + 5 * time_mgr::MINUTE_SEC + 6;
        auto& texts = lang_mgr::instance();
        // 0.125 is 12.5 percent, hence the one decimal.
        set_text(numbers_, format_text("{}   {}   {}", str_num(1234567), BBNumber(1234.5).ToString(),
                                       str_percent_after_convert(0.125f, {.decimals = 1})));
        set_text(times_,
                 format_text("{}   {}   {}",
                             time_mgr::str_time(time_mgr::type::TEXT, SECONDS, {.use_color = false}),
                             time_mgr::str_time(time_mgr::type::BRIEF_LV_1, SECONDS, {.use_color = false}),
                             time_mgr::str_time(time_mgr::type::NUM, SECONDS, {.use_color = false})));
        std::string days;
        using ns_day::day_mgr;
        // Relies on the days being numbered from 0 up to END without gaps.
        for (int i = 0; i < static_cast<int>(day_mgr::day::END); ++i)
            days += day_mgr::str_day_brief(static_cast<day_mgr::day>(i)) + "  ";
        set_text(days_, days);
        set_text(quotes_, str_apostrophe(texts.get_text("GAME_TITLE")));
        // The translated text is itself the format string, so its placeholders in every language
        // must suit these arguments and their order. The same holds for the two texts below.
        set_text(shortage_, format_text(texts.get_text("NOT_ENOUGH_GOODS"), texts.get_text("TAVI"), "",
                                        str_num(1234567), str_num(7654321)));
        set_text(sleep_, format_text(texts.get_text("SLEEP_MODE_CONFIRM"), 5));
        set_text(version_, format_text(texts.get_text("VERSION_ERROR"), "1.0.0", "1.2.0"));
    }

  private:
    ref<label> numbers_, times_, days_, quotes_, shortage_, sleep_, version_;
};

REGISTER_COMPONENT(ns_lang::lang_samples);

}  // namespace ns_lang
