#pragma once

/// Something that writes and reads a save store of its own.
class ISaveNLoad {
public:
    virtual void Save() = 0;
    virtual void Load() = 0;

protected:
    ~ISaveNLoad() = default;
};
