using System.Numerics;
using Engine;

/// <summary>A text that rises from the finger, faster and faster, and fades.</summary>
public sealed class TapText : Component
{
    /// <summary>Where the text would overlap a larger message, it jumps to this share of its life, so that it fades quickly.</summary>
    private const float Parting = 0.8f;

    /// <summary>The texts of ordinary taps rise in this many columns in turn, so that those of quick taps don't cover each other.</summary>
    private const int Columns = 3;
    private const float Gap = 6f;
    private const float CoinSize = 28f;

    public float lifeTime = 0.75f;

    /// <summary>How far it rises in a sixtieth of a second at the end of its life, in the units of <see cref="Look.Px(float)"/>.</summary>
    public float distance = 5f;

    public Label textTM = null!;
    public UiGroup group = null!;
    public SoundSource audioSource = null!;
    public SoundClip? tapSound;
    public SoundClip? criticalTapSound;
    public SceneObject tapCash = null!;

    private static readonly Color gearUpColor = Color.Hex(0x9EEBFF);
    private static readonly Color nitrousColor = Color.Hex(0xDDA8FF);

    private static int column;

    /// <summary>The newest text of critical nitro, as long as it can be seen.</summary>
    private static TapText? newest;

    private Vector3 pos;
    private float time;
    private bool animate;
    private bool isCritical;

    public static TapText Build(Transform? parent)
    {
        SceneObject o = SceneObject.Ui("TapText", parent);
        o.Rect.Size = Look.Px(180f, 44f);
        var tap = o.Add<TapText>();
        tap.group = o.Add<UiGroup>();
        tap.group.BlocksInput = false;
        tap.textTM = Texts.OnRoad(o.Transform, "", Look.Px(28f)).Filling();
        tap.textTM.AutoSize = false;
        tap.tapCash = Pictures.Icon(o.Transform, "cash").Held(Align.Center, 0f, 0f, CoinSize, CoinSize).Object;
        tap.audioSource = o.Add<SoundSource>();
        tap.audioSource.Group = GameMixer.Instance.Interface;
        tap.tapSound = Sounds.Clip("tap");
        tap.criticalTapSound = Sounds.Clip("tap_critical");
        return tap;
    }

    public void Set(string text, TapTextType type)
    {
        bool pays = SkillsManager.IsRunning(SkillID.Skill_5);
        tapCash.Active = pays && !ProgressBarController.instance.BlockAnimation;
        textTM.Text = text;
        isCritical = type == TapTextType.Nitrous;
        // Texts of critical nitro are rare, so the others are drawn behind them.
        if (isCritical)
            newest = this;
        else
            Transform.SetAsFirstSibling();
        textTM.Color = isCritical ? nitrousColor : gearUpColor;
        Transform.LocalPosition += new Vector3(0f, Look.Px(28f), 0f);
        Transform.LocalEulerAngles = new Vector3(0f, 0f, Rng.Range(-7f, 7f));
        pos = Transform.LocalPosition;
        float scale = isCritical ? 1.35f : 1f;
        float width = textTM.TextSize.X;
        tapCash.Rect.AnchoredPosition = new Vector2((width + Look.Px(CoinSize)) / 2f, 0f);
        float half = width * scale / 2f;
        if (!isCritical)
        {
            float apart = width + Look.Px(pays ? Gap + CoinSize : Gap);
            // A single text rises from the finger itself.
            column = Transform.Parent is { ChildCount: > 1 } ? (column + 1) % Columns : Columns / 2;
            pos.X += (column - (Columns / 2)) * apart;
            half = float.Min(half + apart, Screen.UiWidth / 2f);
        }
        // If the finger is near an edge, all columns move away from it.
        float x = Transform.Position.X;
        pos.X += float.Clamp(x, half, Screen.UiWidth - half) - x;
        time = 0f;
        animate = true;
        Place(scale);
    }

    public void PlaySound(TapTextType type)
    {
        if (!audioSource.Enabled)
            return;
        audioSource.Clip = type == TapTextType.Nitrous ? criticalTapSound : tapSound;
        audioSource.Pitch = Rng.Range(0.96f, 1.05f);
        Sounds.PlayInView(audioSource);
    }

    protected override void OnStep()
    {
        if (!animate)
            return;
        if (time > 1f)
        {
            animate = false;
            tapCash.Active = false;
            GamePrefabHolder.instance.ReturnTapText(this);
            return;
        }
        pos.Y += time * Look.Px(distance) * Time.deltaTime * 60f;
        time += Time.deltaTime / lifeTime;
        if (Praise.IsAt(Transform.Position) || IsBehindNewest())
            time = float.Max(time, Parting);
        Place(Transform.LocalScale.X + ((1f - Transform.LocalScale.X) * 0.2f));
    }

    protected override void OnDisabled()
    {
        animate = false;
        if (newest == this)
            newest = null;
    }

    /// <summary>Whether this is a text of critical nitro, and a newer one overlaps it.</summary>
    private bool IsBehindNewest()
    {
        if (!isCritical || newest == null || newest == this)
            return false;
        Vector3 away = Vector3.Abs(newest.pos - pos);
        return away.X < textTM.TextSize.X && away.Y < textTM.TextSize.Y;
    }

    private void Place(float scale)
    {
        Transform.LocalPosition = pos;
        Motion.Scale(this, scale);
        group.Opacity = float.Min(1f, (1f - time) * 2.5f);
    }
}
