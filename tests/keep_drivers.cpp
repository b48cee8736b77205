// Leak detection runs at exit. Memory held by graphics drivers would count as leaked once they are unloaded,
// so sanitized programs never unload libraries.
extern "C" int dlclose(void*) { return 0; }
