using System;
using System.Threading.Tasks;

/// <summary>Gives the device's token for push messages. Desktops get no push messages, so the token is only the device's id.</summary>
public static class PlatformMessaging
{
    public static Func<Task<string>> GetToken { get; set; } = static () => Task.FromResult(DeviceId.Value);
}
