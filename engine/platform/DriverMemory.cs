using System;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Keeps freed memory for reuse. Otherwise a software graphics driver spends up to a quarter of each frame on getting new memory.</summary>
internal static partial class DriverMemory
{
    private const int TrimThreshold = -1;
    private const int MmapThreshold = -3;

    /// <summary>The largest number of bytes that the C library accepts for <see cref="MmapThreshold"/>.</summary>
    private const int Largest = 32 << 20;

    public static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(MmapThreshold, Largest);
            SetOption(TrimThreshold, 16 * Largest);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // This system has another C library, without these settings.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
