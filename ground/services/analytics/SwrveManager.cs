using System;
using System.Collections.Generic;
using Engine;

/// <summary>Receives the reports of purchases and gifts, and ignores them.</summary>
public sealed class SwrveManager : Component
{
    private static SwrveManager? instance;

    public static SwrveManager Instance
    {
        get => Life.Alive(instance) ? instance : instance = World.One<SwrveManager>() ?? SceneObject.With<SwrveManager>();
        set => instance = value;
    }

    /// <summary>Meant to be the first digit of the iOS version. It is -1 on all systems, and nothing uses it.</summary>
    public static int iOSVersion
    {
        get
        {
            string system = Environment.OSVersion.VersionString.Replace("iPhone OS ", "", StringComparison.Ordinal);
            return system.Length > 0 && char.IsAsciiDigit(system[0]) ? system[0] - '0' : -1;
        }
    }

    public void CurrencyGiven(string currency, double amount)
    {
    }

    public void PurchaseItem(string item, string currency, int amount, int quantity)
    {
    }

    public void Event(string eventName, Dictionary<string, string>? payload = null)
    {
    }

    /// <summary>Always returns the default, because attributes are never set from outside.</summary>
    public T GetResourceAttribute<T>(string resourceId, string attributeName, T defaultValue) => defaultValue;
}
