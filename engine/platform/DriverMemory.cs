using System;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Lets the process keep the memory that a software graphics driver takes and frees in every frame. By default Linux gets
/// each large piece back at once and hands it out anew page by page, which costs up to a quarter of the frame.
/// </summary>
internal static partial class DriverMemory
{
    private const int TrimThreshold = -1;
    private const int MmapThreshold = -3;

    /// <summary>The largest piece for which the system's allocator can be told so.</summary>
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
            // Another C library, with habits of its own.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
