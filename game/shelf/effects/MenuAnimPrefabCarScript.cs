/*
 * Hides the preview model, if there is one, and creates a car from the template under carBody,
 * once at the start.
 */
using System.Numerics;
using Engine;

/// <summary>Puts a car into the showcase of an offer.</summary>
public sealed class MenuAnimPrefabCarScript : Component
{
    public Template<Car> carPrefab = null!;
    public SceneObject? CarPreviewModel;
    public Car? carP;
    public int showLayer = 13;
    public Transform carBody = null!;

    public void LayerChanger(int showLayerInt) => LayerHelper.SetLayerRecursively(Object, showLayerInt);

    protected override void OnStart()
    {
        CarPreviewModel?.Active = false;
        carP = carPrefab.Create(carBody);
        carP.setRotation!.AutoDisableAnimOverDistance = false;
        carP.DeactivateCurved();
        carP.Transform.LocalPosition = Vector3.Zero;
        // Comes after the car is created, so that a car below this object gets the layer too.
        LayerChanger(showLayer);
    }
}
