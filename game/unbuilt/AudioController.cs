using Engine;

/// <summary>The player's sound settings; everything plays at full volume as yet.</summary>
public sealed class AudioController
{
    private static AudioController? instance;

    public static AudioController Instance => instance ??= new AudioController();

    public void Init(Mixer? newMasterMixer)
    {
    }
}
