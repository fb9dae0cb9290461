using System;

/// <summary>What the player calls this computer.</summary>
public static class DeviceModel
{
    public static string Name
    {
        get
        {
            try
            {
                return Environment.MachineName;
            }
            catch (InvalidOperationException)
            {
                return "";
            }
        }
    }
}
