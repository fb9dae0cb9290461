/// <summary>Writes a value, an arrow and the next level's value. An unchanged value is written once.</summary>
public static class NextText
{
    public static string Of(string now, string next) =>
        next.Length == 0 || next == now ? now : now + " " + ("<icon=arrow-right> " + next).In(Palette.MintText);
}
