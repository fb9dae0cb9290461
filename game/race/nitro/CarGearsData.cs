/// <summary>A gear of the nitro gauge, as the table holds it.</summary>
public readonly record struct CarGearsData(int id, int gear, float gearSpeedModifier, float gearPercentReq);
