/// <summary>Who says something in a guild's chat.</summary>
public enum SenderType
{
    Leader = 0,
    Member = 1,

    /// <summary>A notice of the guild itself.</summary>
    Guild = 2,
}
