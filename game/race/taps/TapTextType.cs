/// <summary>What a tap has done.</summary>
public enum TapTextType
{
    GearUp = 0,
    Nitrous = 1,
}
