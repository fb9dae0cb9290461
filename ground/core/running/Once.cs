/// <summary>For answers that are told once: whoever takes one leaves the place free, also for one that its listener asks for at once.</summary>
public static class Once
{
    public static T? Take<T>(ref T? answer)
        where T : class
    {
        T? taken = answer;
        answer = null;
        return taken;
    }
}
