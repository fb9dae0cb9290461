/// <summary>Data too large or too deep for a content table, read from a file of its own.</summary>
public abstract class BaseSOContainer
{
    public string contentName = "";

    /// <summary>Whether the data was loaded.</summary>
    public bool init;

    public abstract void Load();
}
