/// <summary>The race against another player; there is none yet.</summary>
public static class Pvp
{
    public static bool IsActive => false;
}
