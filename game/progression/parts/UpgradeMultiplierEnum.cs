/// <summary>How many levels one press of a buy button asks for.</summary>
public enum UpgradeMultiplierEnum
{
    x1 = 1,
    x10 = 10,
    x50 = 50,
    x100 = 100,

    /// <summary>As many as the player can pay for.</summary>
    max = 1000,
}
