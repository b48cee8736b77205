/*
 * Checks requests for particles and passes them as events to whatever draws them. The overloads
 * differ in how the place is given, as a position, a unit or a parent node, but all end in
 * dispatch_make, which tests is_shown and raises event_make. Requests with a delay go through a
 * timer first; those over a unit or under a parent are raised at once. Buff particles get their
 * type from the buff and the unit's team, and hiding one works the type out again in the same way.
 */
#include "game/battle/flow/effects/particle_mgr.h"

#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/time/timer_helper.h"

CREATE_MANAGER(ns_particle::particle_mgr)

namespace ns_particle {

namespace {

// By type. Related types share a template until one needs a look of its own.
constexpr std::string_view PARTICLE_FILENAMES[] = {
    "particle/hit",                // HIT_NORMAL_1
    "particle/hit_red",            // HIT_NORMAL_1_RED
    "particle/slash",              // SLASH_1
    "particle/slash",              // SLASH_BOSS_LEFT
    "particle/slash",              // SLASH_BOSS_RIGHT
    "particle/dust",               // DUST_1
    "particle/dust",               // DUST_1_MID
    "particle/buff_circle",        // BUFF_CIRCLE
    "particle/buff_circle_enemy",  // BUFF_CIRCLE_ENEMY
    "particle/smoke",              // BLAST_CLOUD
    "particle/gold",               // GOLD_BLAST
    "particle/gold",               // GOLD_BLAST2
    "particle/hit",                // EXPLOSION_HIT_NORMAL
    "particle/explosion",          // EXPLOSION_EXPL_02_03
    "particle/explosion",          // EXPLOSION_EF_6_NORMAL
    "particle/explosion",          // EXPLOSION_EF_6_GREEN
    "particle/explosion",          // EXPLOSION_EF_8_1_BLUE
    "particle/explosion",          // EXPLOSION_EF_11_NORMAL
    "particle/explosion",          // EXPLOSION_EF_19_NORMAL
    "particle/explosion",          // EXPLOSION_EF_19_PURPLE
    "particle/explosion",          // EXPLOSION_EF_19_BLUE
    "particle/explosion",          // EXPLOSION_EXPLOSION_5
    "particle/explosion",          // EXPLOSION_GROUND_EXPLOSION
    "particle/explosion",          // EXPLOSION_MINE_NORMAL
    "particle/explosion",          // EXPLOSION_MUZZLE_SHOTGUN_NORMAL
    "particle/explosion",          // EXPLOSION_SPLASH
    "particle/soul",               // EXPLOSION_SOUL_ORANGE
    "particle/soul",               // EXPLOSION_SOUL_PURPLE
    "particle/soul",               // SUPER_EVIL_DEATH
    "particle/explosion",          // EXPLOSION_TALL_EXPLOSION_FIRE
    "particle/dust",               // EXPLOSION_SOFT_BODY_SLAM
    "particle/soul",               // EXPLOSION_MAGIC_NOVA_GREEN
    "particle/buff_circle",        // SKILL_BUFF_BLUE
    "particle/buff_circle_enemy",  // SKILL_BUFF_RED
    "particle/buff_circle",        // SKILL_BUFF_YELLOW
    "particle/buff_circle",        // SKILL_COOLTIME_SUB
    "particle/buff_circle",        // SKILL_ATK_ADD_ALL
    "particle/buff_circle",        // SKILL_CRITICAL_ALL
    "particle/buff_circle",        // SKILL_ATK_ADD_HERO
    "particle/touch",              // TOUCH_UI
    "particle/smoke",              // SKILL_MONSTER_LAMPA
    "particle/explosion",          // SKILL_METEOR
    "particle/hit",                // HIT_LAMPA
    "particle/hit",                // HIT_LAMPA_SKILL
    "particle/smoke",              // DARK_SMOKE
    "particle/leaves",             // GRASS_1
    "particle/leaves",             // GRASS_2
    "particle/dust",               // KNOCK_BACK
    "particle/dust",               // SLAM
    "particle/rocks",              // HIT_ROCK
    "particle/thunder",            // THUNDER_CLOUD_STRIKE
    "particle/chime",              // CHIME_STRIKE
};
// Compares the counts only, so a new type also needs its row at the same position as in the enum.
static_assert(std::size(PARTICLE_FILENAMES) == static_cast<size_t>(particle_enum::type::END));

}  // namespace

// The type is tested twice: here, so that a request that can't show starts no timer, and again in
// dispatch_make, as effects may be switched off or the listeners gone by the end of the delay. The
// result covers the first test and the timer, not the later raise.
bool particle_mgr::show_particle(type in_type, vec2 in_position, vec2 in_scale, float in_delay_sec) {
    if (!is_shown(in_type)) return false;
    return ns_timer::timer_helper::instance().start_using_sec(
        ns_timer::timer_enum::type::PARTICLE_MAKE, in_delay_sec, false, *this,
        [=, this] { dispatch_make({.type = in_type, .pos = in_position, .scale = in_scale}); });
}

bool particle_mgr::show_particle_world(type in_type, vec2 in_position, vec2 in_scale, float in_delay_sec) {
    // The conversion happens now, not after the delay, so the particle keeps its place relative to
    // the contents if they move in between. Without contents the position passes through
    // unchanged.
    const node* contents = ns_battle::battle_mgr::instance().transform_contents();
    return show_particle(in_type, contents ? contents->to_local(in_position) : in_position, in_scale,
                         in_delay_sec);
}

bool particle_mgr::show_particle(type in_type, ns_unit_obj::unit_obj& in_unit_obj, bool in_use_parent) {
    // No timer here, so the pointer to the unit's object is not held across a delay by this class.
    return dispatch_make({.type = in_type, .unit_obj = &in_unit_obj, .use_parent = in_use_parent});
}

bool particle_mgr::show_particle(type in_type, node& in_parent, vec2 in_position) {
    return dispatch_make({.type = in_type, .pos = in_position, .parent = &in_parent});
}

bool particle_mgr::show_particle_buff(ns_unit::unit& in_unit, ns_buff::buff_enum::index in_buff,
                                      bool in_use_parent) {
    auto* shown = in_unit.unit_obj();
    // A unit without an object on screen has nowhere to show the particle. A buff that has no
    // particle gives NONE, which dispatch_make refuses.
    return shown && show_particle(get_type(in_buff, in_unit.team()), *shown, in_use_parent);
}

bool particle_mgr::hide_particle_buff(ns_unit::unit& in_unit, ns_buff::buff_enum::index in_buff) {
    // The particle is found again from the buff and the unit's present team, so it matches the one
    // shown only while the unit stays on that team.
    const type particle = get_type(in_buff, in_unit.team());
    // is_shown is not asked, so particles already on screen can still be removed after effects are
    // switched off. The event carries the unit itself, which works even when it has no object.
    return particle != type::NONE && event_hide.raise(particle, &in_unit);
}

particle_mgr::type particle_mgr::get_type(ns_buff::buff_enum::index in_buff,
                                          ns_team::team_enum::team_type in_team) {
    const auto* buff = ns_buff::buff_mgr::instance().get_data(in_buff);
    // An unknown index and any kind other than BUFF give NONE. For a BUFF, MY_TEAM gets
    // BUFF_CIRCLE and every other team BUFF_CIRCLE_ENEMY.
    if (!buff || buff->buff_type != ns_buff::buff_enum::type::BUFF) return type::NONE;
    return in_team == ns_team::team_enum::team_type::MY_TEAM ? type::BUFF_CIRCLE : type::BUFF_CIRCLE_ENEMY;
}

std::string particle_mgr::get_filename(type in_type) {
    // As an unsigned number NONE (-1) becomes the largest size_t, so the one comparison below
    // rejects it along with END. CHIME_STRIKE is 51 of 52 rows and passes; END is 52 and does not.
    const auto position = static_cast<size_t>(in_type);
    return position < std::size(PARTICLE_FILENAMES) ? std::string(PARTICLE_FILENAMES[position]) : "";
}

// Sharing a template does not mean sharing a place: SLASH_1 sits at the top, while SLASH_BOSS_LEFT
// and SLASH_BOSS_RIGHT fall to BTM. A new type is at the bottom unless it is listed here.
particle_enum::pos_type particle_mgr::get_pos_type(type in_type) {
    switch (in_type) {
        case type::SLASH_1: return particle_enum::pos_type::TOP;
        case type::EXPLOSION_SOUL_ORANGE:
        case type::EXPLOSION_SOUL_PURPLE:
        case type::SUPER_EVIL_DEATH:
        case type::SKILL_BUFF_BLUE:
        case type::SKILL_BUFF_RED:
        case type::SKILL_BUFF_YELLOW: return particle_enum::pos_type::CENTER;
        default: return particle_enum::pos_type::BTM;
    }
}

// The battle's effect switch governs every type, TOUCH_UI included.
bool particle_mgr::is_shown(type in_type) const {
    return in_type != type::NONE && event_make.has_listeners() &&
           ns_battle::battle_mgr::instance().is_effect_enable();
}

bool particle_mgr::dispatch_make(const particle_request& in_request) {
    return is_shown(in_request.type) && event_make.raise(in_request);
}

}  // namespace ns_particle
