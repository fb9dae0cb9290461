/// <summary>Reads the names of prizes; none is known yet.</summary>
public static class LiveOpsPrize
{
    public static LiveOpsPrizeType? Read(string name) => null;
}
