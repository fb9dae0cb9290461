using Engine;

/// <summary>The crew tab; there is none yet.</summary>
public sealed class AscendTeamMemberItemsController : Component
{
    public static AscendTeamMemberItemsController? instance => World.One<AscendTeamMemberItemsController>();

    public void Init()
    {
    }

    public void Show()
    {
    }

    public void Close()
    {
    }

    /// <summary>Hires somebody by chance, for nothing.</summary>
    public void AddFreeAscendMember()
    {
    }

    /// <summary>Somebody new was hired.</summary>
    public void AddAscendTeamMemberItem(int id)
    {
    }
}
