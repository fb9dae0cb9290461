using System;
using Engine;

/// <summary>Identifies this player's installation. The id belongs to the data folder: another folder counts as another device.</summary>
public static class DeviceId
{
    private const string Key = "DeviceId";

    public static string Value
    {
        get
        {
            string id = Settings.GetString(Key);
            if (id.Length > 0)
                return id;
            id = Guid.NewGuid().ToString("N");
            Settings.SetString(Key, id);
            return id;
        }
    }
}
