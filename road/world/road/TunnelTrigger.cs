using Engine;

/// <summary>Tells whether the race is inside a tunnel, from the gates that its object passes.</summary>
public sealed class TunnelTrigger : Component
{
    public const string enterTag = "Tunnel_Enter";
    public const string exitTag = "Tunnel_Exit";

    public static bool isInTunnel;

    /// <summary>The same, for whoever looks at this object.</summary>
    public bool inTunnelEditorOnly;

    /// <summary>A race that is loaded anew begins in the open.</summary>
    protected override void OnCreated() => isInTunnel = false;

    protected override void OnBoxEntered(Box other)
    {
        if (other.Object.Tag == enterTag)
            isInTunnel = true;
        else if (other.Object.Tag == exitTag)
            isInTunnel = false;
        inTunnelEditorOnly = isInTunnel;
    }
}
