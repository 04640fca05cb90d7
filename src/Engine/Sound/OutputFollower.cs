using System.Runtime.InteropServices;
using Silk.NET.OpenAL;

namespace Halvex.Engine;

/// Takes the sound along when the system's default output changes, as when headphones are plugged in or pulled out.
sealed unsafe class OutputFollower : IDisposable
{
    // Of extensions that the binding does not carry.
    const int DefaultDeviceChanged = 0x19D6, PlaybackDevice = 0x19D4;
    const Capability StopsSourcesWhenCutOff = (Capability)0x19AB;

    readonly ALContext alc;
    readonly Silk.NET.OpenAL.Device* device;
    readonly int[] attributes;
    readonly OnEvent changed;
    readonly Lock gate = new();
    bool isClosed;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void OnEvent(int what, int deviceKind, nint device, int length, nint message, nint user);

    /// For the current context of the device, with the attributes that it was created with.
    public OutputFollower(AL al, ALContext alc, Silk.NET.OpenAL.Device* device, int[] attributes)
    {
        this.alc = alc;
        this.device = device;
        this.attributes = attributes;
        al.Disable(StopsSourcesWhenCutOff);

        changed = OnDefaultChanged;
        Listen(Marshal.GetFunctionPointerForDelegate(changed));
        int what = DefaultDeviceChanged;
        ((delegate* unmanaged[Cdecl]<int, int*, byte, byte>)Function("alcEventControlSOFT"))(1, &what, 1);
    }

    public void Dispose()
    {
        Listen(0);
        lock (gate) isClosed = true;
    }

    void Listen(nint listener) =>
        ((delegate* unmanaged[Cdecl]<nint, nint, void>)Function("alcEventCallbackSOFT"))(listener, 0);

    /// Comes on a thread of the library's, which must not call it.
    void OnDefaultChanged(int what, int deviceKind, nint changedDevice, int length, nint message, nint user)
    {
        if (deviceKind == PlaybackDevice) Task.Run(Reopen);
    }

    void Reopen()
    {
        var reopen = (delegate* unmanaged[Cdecl]<Silk.NET.OpenAL.Device*, byte*, int*, byte>)Function("alcReopenDeviceSOFT");
        lock (gate)
        {
            if (isClosed) return;
            fixed (int* given = attributes) reopen(device, null, given);
        }
    }

    void* Function(string name) => alc.GetProcAddress(device, name);
}
