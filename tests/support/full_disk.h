#pragma once

#include <sys/resource.h>

#include <csignal>

/// While this lives the process can write nothing beyond the first `room` bytes of any file.
class FullDisk {
public:
    explicit FullDisk(rlim_t room = 0) : formerHandler(std::signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &former);
        const rlimit limit{room, former.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    FullDisk(const FullDisk&) = delete;
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &former);
        std::signal(SIGXFSZ, formerHandler);
    }

private:
    void (*formerHandler)(int);
    rlimit former{};
};
