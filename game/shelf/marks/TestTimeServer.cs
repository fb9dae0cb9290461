using Engine;

/// <summary>A place in a scene for a test of the time service; by itself it does nothing.</summary>
public sealed class TestTimeServer : Component;
