#pragma once

namespace Ombrel::Engine {

/// The switches of the edit mode, in which the player rearranges the town and saves it all at the end. Where none is
/// bound, both count as off.
class IModesTemporaryBufferStockStorage {
public:
    virtual ~IModesTemporaryBufferStockStorage() = default;

    /// A tap lifts a unit, and a move is not saved.
    virtual bool IsTemporaryRelocationMode() const = 0;
    /// A tap takes a unit off the map instead.
    virtual bool IsEraseMode() const = 0;
};

/// The window of the edit mode throws the switches.
class BufferStockStorageModesController : public IModesTemporaryBufferStockStorage {
public:
    bool IsTemporaryRelocationMode() const override { return _isBufferRelocationMode; }
    bool IsEraseMode() const override { return _isBufferRelocationMode && _isEraseMode; }

    void SetBufferRelocationMode(bool isOn) { _isBufferRelocationMode = isOn; }
    void SetEraseMode(bool isOn) { _isEraseMode = isOn; }

private:
    bool _isBufferRelocationMode = false;
    bool _isEraseMode = false;
};

}  // namespace Ombrel::Engine
