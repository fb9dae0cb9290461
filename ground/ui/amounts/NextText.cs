/// <summary>Writes a value as it is now and as it is at the next level, the same on all screens. If it stays the same, it is written once.</summary>
public static class NextText
{
    public static string Of(string now, string next) =>
        next.Length == 0 || next == now ? now : now + " " + ("<icon=arrow-right> " + next).In(Palette.MintText);
}
