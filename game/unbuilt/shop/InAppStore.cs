/// <summary>The platform's store; it sells nothing yet and has nothing to wait for.</summary>
public static class InAppStore
{
    public static bool IsReady => true;
}
