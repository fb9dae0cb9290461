/// <summary>The effect of a tap.</summary>
public enum TapTextType
{
    GearUp = 0,
    Nitrous = 1,
}
