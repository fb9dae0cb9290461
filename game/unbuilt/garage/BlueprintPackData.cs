/// <summary>A pack of blueprints in the table.</summary>
public sealed class BlueprintPackData
{
    public int blueprintCount;
}
