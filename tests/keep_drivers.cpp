// Leaks are looked for at the very end. What graphics drivers still hold would count as lost once they are
// unloaded, so a sanitized program unloads nothing.
extern "C" int dlclose(void*) { return 0; }
