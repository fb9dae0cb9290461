using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Lets the process keep the memory that a software graphics driver takes and frees in every frame. By default Linux gets
/// each large piece back at once and hands it out anew page by page, which can cost more than the drawing itself.
/// </summary>
internal static unsafe partial class DriverMemory
{
    private const int TrimThreshold = -1;
    private const int MmapThreshold = -3;

    /// <summary>The largest piece for which the system's allocator can be told so.</summary>
    private const int Largest = 32 << 20;

    /// <summary>With room for what the allocator itself writes.</summary>
    private const int Piece = Largest - (2 << 20);

    /// <summary>Room for the pictures, meshes and triangles of any scene. What is not used takes no memory.</summary>
    private const int Pieces = 6;

    /// <summary>So much of it is used in any case.</summary>
    private const int Touched = 3;

    private static bool isKept;

    /// <summary>Call it on the thread that draws.</summary>
    public static void Keep()
    {
        if (isKept || !OperatingSystem.IsLinux())
            return;
        isKept = true;
        try
        {
            SetOption(MmapThreshold, Largest);
            SetOption(TrimThreshold, 4 * Pieces * Largest);
            var taken = new nint[Pieces];
            for (int i = 0; i < Pieces; i++)
                taken[i] = Take(Piece);
            // The first touch is what takes long, so another thread does it.
            Task.Run(() => Touch(taken));
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    /// <summary>Gives back what other threads took for a while and will not need again, such as those that build the world.</summary>
    public static void Trim()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = GiveBack(0);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Only the usual C library keeps memory for each thread.
        }
    }

    /// <summary>In pages of the usual size: some systems keep splitting and joining huge ones, and the race stumbles twice a second.</summary>
    private static void Touch(nint[] taken)
    {
        for (int i = 0; i < Pieces; i++)
        {
            nint piece = taken[i];
            if (piece == 0)
                continue;
            if (i < Touched)
                Unsafe.InitBlock((void*)piece, 0, Piece);
            Free(piece);
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc")]
    private static partial nint Take(nint size);

    [LibraryImport("libc", EntryPoint = "free")]
    private static partial void Free(nint memory);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int GiveBack(nuint keep);
}
