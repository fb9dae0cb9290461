/// <summary>The table of the player's cars; it has no rows yet, only their number.</summary>
public sealed class CarContainer
{
    public static CarContainer Instance { get; } = new();

    public int GetCarsCount() => 19;
}
