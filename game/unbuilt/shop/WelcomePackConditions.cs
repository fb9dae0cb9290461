using System;

/// <summary>Which offer comes after which; there are none yet.</summary>
public static class WelcomePackConditions
{
    public static event Action? NextPackAction
    {
        add { }
        remove { }
    }

    public static void ShowNextPack()
    {
    }
}
