using System;
using System.Threading.Tasks;

/// <summary>The messaging of the mobile services platform. Desktops get no messages, but each has an address.</summary>
public static class PlatformMessaging
{
    /// <summary>Asks for the address of this device.</summary>
    public static Func<Task<string>> GetToken { get; set; } = static () => Task.FromResult(DeviceId.Value);
}
