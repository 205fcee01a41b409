#if defined(__has_feature)
#if __has_feature(address_sanitizer)

// The graphics driver is unloaded when the window closes; the leak check at the end can't tell then whose memory it
// was, and reports it as ours. So libraries stay.
extern "C" int dlclose(void*) { return 0; }

#endif
#endif
