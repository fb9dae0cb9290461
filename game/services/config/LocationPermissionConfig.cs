/// <summary>Whether the player may be asked for the device's location.</summary>
public sealed class LocationPermissionConfig
{
    public bool canAskForPermission;
    public bool canAskIfUserDenied;
}
