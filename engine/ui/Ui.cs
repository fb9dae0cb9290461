namespace Engine;

/// <summary>Resets the state of the UI toolkit that doesn't belong to single elements.</summary>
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
