#include "engine/host/window.h"

bool window::open(const options&) { return false; }
void window::close() {}
bool window::read_events() { return true; }
void window::present() {}
