/// <summary>Large data that has a file of its own, in place of a content table.</summary>
public abstract class BaseSOContainer
{
    public string contentName = "";

    /// <summary>Whether the data was loaded.</summary>
    public bool init;

    public abstract void Load();
}
