/// <summary>Whether the player may be asked for the device's location.</summary>
public sealed class LocationPermissionConfig : IRemoteRecord
{
    public bool canAskForPermission;
    public bool canAskIfUserDenied;

    public bool IsSound() => true;
}
