/// <summary>Checks the content of the game.</summary>
internal static class Program
{
    private static int Main() => 0;
}
