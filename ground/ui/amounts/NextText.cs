/// <summary>Writes a value as it is now and at the next level, in one form for all screens. An unchanged value is written once.</summary>
public static class NextText
{
    public static string Of(string now, string next) =>
        next.Length == 0 || next == now ? now : now + " " + ("<icon=arrow-right> " + next).In(Palette.MintText);
}
