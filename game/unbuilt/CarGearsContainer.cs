/// <summary>The gears of the nitro gauge; there are none yet.</summary>
public sealed class CarGearsContainer
{
    private static CarGearsContainer? instance;

    public static CarGearsContainer GetInstance() => instance ??= new CarGearsContainer();

    public float GetGearPercentRequaire(int gear) => 0f;

    public float GetGearSpeedMultiplier(int gear) => 0f;
}
