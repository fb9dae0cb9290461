/// <summary>The card boxes.</summary>
public enum BoxType
{
    Iron = 0,
    Steel = 1,
    Golden = 2,
    Diamond = 3,
}
