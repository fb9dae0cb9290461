using System;
using System.Threading.Tasks;

/// <summary>The messaging of the mobile services platform. Desktops get no messages, and their token is only the device's id.</summary>
public static class PlatformMessaging
{
    public static Func<Task<string>> GetToken { get; set; } = static () => Task.FromResult(DeviceId.Value);
}
