/// <summary>The pool of the texts that rise from taps.</summary>
public sealed class TapTextPool : BasePool<TapText>
{
    public override void Push(TapText obj)
    {
        obj.Object.Active = false;
        obj.Transform.SetParent(spawnParent);
        base.Push(obj);
    }
}
