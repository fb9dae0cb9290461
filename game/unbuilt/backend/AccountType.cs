/// <summary>Where a login comes from.</summary>
public enum AccountType
{
    Facebook = 0,
    GooglePlay = 1,
}
