/// <summary>Which analytics services get an event.</summary>
public enum LogTo
{
    Both = 0,

    /// <summary>The mobile services platform only.</summary>
    Firebase = 1,

    /// <summary>The second service only.</summary>
    Engine = 2,
}
