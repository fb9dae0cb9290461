/// <summary>Large data that is read from its own file, not from a content table.</summary>
public abstract class BaseSOContainer
{
    public string contentName = "";

    /// <summary>Whether the data was loaded.</summary>
    public bool init;

    public abstract void Load();
}
