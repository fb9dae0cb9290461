using System.Numerics;
using Engine;

/// <summary>Shows the player's car on the open road in the ascend screens, and lets it take off.</summary>
public sealed class MenuAnimPrefabAscendScript : Component
{
    public const string TakeOff = "Ascend";

    /// <summary>The number of this showcase's picture in <see cref="GlobalRenderTexture"/>.</summary>
    private const int Picture = 0;

    public Transform playerHolder = null!;
    public Car? playerPrefab;
    public Template<Car>? carPrefab;

    /// <summary>An optional placeholder, which <see cref="Show"/> replaces with the player's car.</summary>
    public SceneObject? carModel;
    public Animator? myAnimation;

    public void Show()
    {
        GlobalRenderTexture.instance?.PrepareRT(Picture);
        carPrefab = CarHolder.instance.OfPlayer(CarManager.Instance.GetCurrentCarID());
        Object.Active = true;
        myAnimation = Get<Animator>();
        carModel?.Active = false;
        if (Life.Alive(playerPrefab))
            playerPrefab.Object.Destroy();
        playerPrefab = carPrefab.Create(playerHolder);
        playerPrefab.Get<CarSkinSetter>()?.SetUsedSkin();
        playerPrefab.alwaysActive = true;
        playerPrefab.setRotation!.AutoDisableAnimOverDistance = false;
        playerPrefab.rotateWeels = true;
        playerPrefab.DeactivateCurved();
        playerPrefab.UpdateWheelSpeed();
        playerPrefab.Transform.LocalPosition = Vector3.Zero;
        LayerHelper.SetLayerRecursively(playerPrefab.Object, Object.Layer);
    }

    public void Close()
    {
        Object.Active = false;
        GlobalRenderTexture.instance?.ReleaseRT(Picture);
    }

    public void triggerAscend() => myAnimation?.SetTrigger(TakeOff);
}
