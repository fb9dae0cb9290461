using Engine;

/// <summary>Chooses a picture by language when its object is first shown.</summary>
public class LocalizedSprite : Component
{
    public virtual void SetSprite()
    {
    }

    protected override void OnStart() => SetSprite();

    protected static Picture? Find(LanguageSpriteType type) => SpriteHolder.instance.GetLocalizedSprite(type);
}
