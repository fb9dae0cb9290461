using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Finds out which devices of an X11 desktop are pens.</summary>
internal static unsafe partial class X11Pens
{
    private const string Library = "libXi.so.6";
    private const int AllDevices = 0;
    private const int Measure = 2;

    /// <summary>Whether a device is a pen. As in SDL, that is any device that measures pressure.</summary>
    public static bool Has(nint display, int device)
    {
        nint pressure = X11.XInternAtom(display, "Abs Pressure", onlyIfExists: 0);
        bool found = false;
        int count;
        // Ask for all devices: asking for a device that was just unplugged would end the game.
        Device* all = XIQueryDevice(display, AllDevices, &count);
        for (int i = 0; i < count; i++)
        {
            for (int n = 0; n < all[i].AbilityCount && all[i].Id == device; n++)
                found |= all[i].Abilities[n]->Kind == Measure && all[i].Abilities[n]->Name == pressure;
        }
        XIFreeDeviceInfo(all);
        return found;
    }

    [LibraryImport(Library)]
    private static partial Device* XIQueryDevice(nint display, int device, int* count);

    [LibraryImport(Library)]
    private static partial void XIFreeDeviceInfo(Device* all);

    /// <summary>XIDeviceInfo.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Device
    {
        public int Id;
        public nint Name;
        public int Use;
        public int Attachment;
        public int IsEnabled;
        public int AbilityCount;
        public Ability** Abilities;
    }

    /// <summary>The first fields of XIValuatorClassInfo. Abilities of another kind may be shorter, so check <see cref="Kind"/> first.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Ability
    {
        public int Kind;
        public int Source;
        public int Number;
        public nint Name;
    }
}
