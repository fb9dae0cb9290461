using Engine;

/// <summary>Chooses a picture by language when it first shows.</summary>
public class LocalizedSprite : Component
{
    public virtual void SetSprite()
    {
    }

    protected override void OnStart() => SetSprite();

    protected static Picture? Find(LanguageSpriteType type) => SpriteHolder.instance.GetLocalizedSprite(type);
}
