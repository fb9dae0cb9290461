/// <summary>The texts of taps that are not shown now.</summary>
public sealed class TapTextPool : BasePool<TapText>
{
    public override void Push(TapText obj)
    {
        obj.Object.Active = false;
        obj.Transform.SetParent(spawnParent);
        base.Push(obj);
    }
}
