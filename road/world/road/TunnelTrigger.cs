using Engine;

/// <summary>Knows whether the race is inside a tunnel, from the gates that its object passes.</summary>
public sealed class TunnelTrigger : Component
{
    public const string enterTag = "Tunnel_Enter";
    public const string exitTag = "Tunnel_Exit";

    public static bool isInTunnel;

    /// <summary>The value of <see cref="isInTunnel"/> after the last gate, for developers who inspect this object.</summary>
    public bool inTunnelEditorOnly;

    /// <summary>A new race begins outside of tunnels.</summary>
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
