using System.Collections.Generic;
using Engine;

/// <summary>Plays the music of the start screen to its end, even if the race begins meanwhile.</summary>
public sealed class StartMusicController : Component
{
    public SoundSource music = null!;

    public IEnumerator<Wait> WaitForEnd()
    {
        // The race applies the player's volumes only when it begins.
        AudioController.Instance.Init(GameMixer.Instance.Master);
        music.Play();
        yield return new WaitForSeconds((float)(music.Clip?.Length ?? 0.0));
        Object.Destroy();
    }

    protected override void OnCreated() => Object.Survive();

    protected override IEnumerator<Wait> OnStartRoutine() => WaitForEnd();
}
