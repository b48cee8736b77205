#pragma once

class component;

// Whether the player controls the screen now. Buttons, the back key, queued popups and drags all ask this
// before they act. It is false
// - during a scene change, after a fatal error and while quitting;
// - under a loading cover, a blocking loading notice or a prompt of the system;
// - while a popup is about to open;
// - in the lobby, while its door opens, its first letter loads or its first morning is seen;
// - in a battle, in the moment after the party fell.
bool is_player_in_control();

// The same for one part of the screen: its popup must not be fading or waiting for a response either.
bool is_player_in_control(const component& in_part);
