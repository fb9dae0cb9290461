/// <summary>A value as it is and as the next level makes it, the way every screen writes it; alone where nothing changes.</summary>
public static class NextText
{
    public static string Of(string now, string next) =>
        next.Length == 0 || next == now ? now : now + " " + ("<icon=arrow-right> " + next).In(Palette.MintText);
}
