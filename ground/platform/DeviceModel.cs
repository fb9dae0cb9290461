using System;

/// <summary>The name of this computer, as its owner has chosen it.</summary>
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
