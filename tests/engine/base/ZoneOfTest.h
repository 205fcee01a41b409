#pragma once

#include <cstdlib>
#include <ctime>

// The clocks of Eastern Europe: put forward on the last Sunday of March at 3:00, back on that of October at 4:00.
class ZoneOfTest {
public:
    explicit ZoneOfTest(const char* zone = "EET-2EEST,M3.5.0/3,M10.5.0/4") { Set(zone); }
    ~ZoneOfTest() { Set("UTC"); }

private:
    static void Set(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
};
