using System.Collections.Generic;
using Engine;

/// <summary>Routines that fade an object's colour. Run them from another component, because this component destroys itself at the start.</summary>
public sealed class OnTriggerColorChange : Component
{
    public MeshRenderer rend = null!;
    public Color baseColor = Color.White;
    public Color baseChangeColor = Color.White;
    public float timeDelay = 1f;
    public float baseRefStr;

    public IEnumerator<Wait> ChangeColor() => Change(baseColor, baseChangeColor);

    public IEnumerator<Wait> ReverseColor() => Change(baseChangeColor, baseColor);

    protected override void OnStart()
    {
        Get<Box>()?.Destroy();
        Destroy();
    }

    private IEnumerator<Wait> Change(Color from, Color to)
    {
        for (float t = 0f; t < timeDelay; t += Time.deltaTime)
        {
            rend.Tint = Color.Lerp(from, to, t / timeDelay);
            yield return default;
        }
    }
}
