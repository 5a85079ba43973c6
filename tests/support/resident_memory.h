#pragma once

#include <malloc.h>
#include <unistd.h>

#include <fstream>

/// What the process holds, after it has given back what is free.
inline double ResidentMegabytes() {
    malloc_trim(0);
    double pages = 0;
    std::ifstream("/proc/self/statm") >> pages >> pages;
    return pages * static_cast<double>(getpagesize()) / (1 << 20);
}
