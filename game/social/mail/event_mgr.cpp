/*
 * Needs only the CREATE_MANAGER line, because the header holds the methods.
 */
#include "game/social/mail/event_mgr.h"

CREATE_MANAGER(ns_event::event_mgr)
