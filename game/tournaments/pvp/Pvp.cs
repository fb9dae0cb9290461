using System;

/// <summary>Whether the player races against another player. Nothing starts such a race yet.</summary>
public static class Pvp
{
    public static event Action? PvpStateChangedEvent;

    public static bool IsActive
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            PvpStateChangedEvent?.Invoke();
        }
    }
}
