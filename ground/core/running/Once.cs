/// <summary>For callbacks that run only once. The field is emptied before the callback runs, so that the callback may set a new one.</summary>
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
