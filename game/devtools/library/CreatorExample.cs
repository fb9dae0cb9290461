using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Shows how a component makes itself when it is first asked for.</summary>
public sealed class CreatorExample : Component
{
    public static CreatorExample? Instance =>
        World.One<CreatorExample>() ?? Creator.CreateInstance<CreatorExample>("CreatorExample", "CreatorExample(generated)(singleton)", dontDestroy: true);
}
