namespace Engine;

/// <summary>What of the UI toolkit lasts beyond its elements.</summary>
internal static class Ui
{
    public static void Reset()
    {
        UiRoot.Reset();
        Cover.Reset();
        Layouts.Reset();
        Pointers.Reset();
        TextField.Reset();
    }
}
