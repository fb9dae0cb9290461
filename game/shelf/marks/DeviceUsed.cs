/// <summary>A device's record in the invitation database.</summary>
public sealed record DeviceUsed(bool used);
