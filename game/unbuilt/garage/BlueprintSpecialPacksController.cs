using Engine;

/// <summary>The packs of blueprints that are on offer for a while; there are none yet.</summary>
public sealed class BlueprintSpecialPacksController : Component
{
    public void Init()
    {
    }

    public void UpdateTimer()
    {
    }

    public void CheckConditions()
    {
    }
}
