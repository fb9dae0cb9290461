/// <summary>Marks a device as used in the invitation database.</summary>
public sealed record DeviceUsed(bool used);
