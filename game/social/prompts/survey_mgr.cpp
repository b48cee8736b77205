/*
 * Offers the survey, pays its reward, and announces that the last chapter is cleared. The check
 * methods test the chapter progress and the marks in game_info_mgr before they queue a prompt, and
 * the show_request methods open it. Confirming the survey prompt runs show_survey, which tries to
 * pay the reward unless the survey is already marked, and then opens the form.
 */
#include "game/social/prompts/survey_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_info_mgr.h"
#include "game/core/conf.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/web_view_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_survey::survey_mgr)

namespace ns_survey {

using ns_popup::popup_mgr;
using ns_popup::popup_reserve_mgr;

constexpr std::string_view SURVEY_PATH = "/survey";  // below the game's web site

// Force waives only the mark of an opened survey; the chapter must be cleared in either case.
bool survey_mgr::is_survey_enable(bool in_is_force) const {
    return ns_stage::stage_mgr::instance().did_clear_chapter(CHAPTER_SURVEY) &&
           (in_is_force || !game_info_mgr::instance().did_survey());
}

bool survey_mgr::is_clear_all_enable() const {
    return ns_stage::stage_mgr::instance().did_clear_chapter(CHAPTER_CLEAR_ALL) &&
           !game_info_mgr::instance().did_clear_all_beta();
}

bool survey_mgr::check_show_request() {
    return is_survey_enable(false) && popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_survey());
}

bool survey_mgr::check_show_request_clear_all() {
    return is_clear_all_enable() &&
           popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_beta_clear_all());
}

bool survey_mgr::show_request() {
    if (!is_survey_enable(false)) return false;  // opened by hand while the prompt was queued
    const auto& lang = lang_mgr::instance();
    const std::string& survey = lang.get_text("SURVEY");
    // The text names the same constant that take_reward grants, so the promised amount and the
    // paid one stay equal.
    const std::string text = format_text(lang.get_text("BETA_SURVEY_ENABLE"), REWARD_RUBY);
    return popup_mgr::instance().show_common_confirm_popup(
        survey, text, *this, [this] { show_survey(); }, survey);
}

bool survey_mgr::show_request_clear_all() {
    const auto& lang = lang_mgr::instance();
    // Marked before the popup is shown, so from here on is_clear_all_enable is false and the
    // notice is not queued again.
    game_info_mgr::instance().set_did_clear_all_beta(true);
    return popup_mgr::instance().show_common_popup(lang.get_text("REVIEW_TITLE"),
                                                   lang.get_text("BETA_CLEAR_ALL"));
}

bool survey_mgr::show_survey() {
    // The result is not used: the form opens even when the grant fails.
    if (!game_info_mgr::instance().did_survey()) take_reward();
    return lib_web_view::OpenUrlManager::OpenURLInBrowser(format_text("{}{}", conf::URL_WEB, SURVEY_PATH));
}

// The mark is set only with the reward, so a failed grant is offered again.
bool survey_mgr::take_reward() {
    const ns_reward::reward_data rubies(ns_goods::goods_enum::goods_type::RUBY, REWARD_RUBY);
    ns_reward::reward_data_list given;
    if (!ns_reward::claim(rubies, "survey", given, [] { game_info_mgr::instance().set_did_survey(true); }))
        return false;
    // Must follow the claim, so that the save covers the rubies together with the mark that the
    // callback sets.
    ns_save_data::save_data_mgr::instance().save_auto();
    return ns_reward::reward_mgr::instance().show_take_result_popup(given);
}

}  // namespace ns_survey
