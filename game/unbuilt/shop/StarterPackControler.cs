using Engine;

/// <summary>Opens the windows of the offers for new players; there are none yet.</summary>
public sealed class StarterPackControler : Component
{
    public void ShowStarterPack(int index, bool forceShow)
    {
    }
}
