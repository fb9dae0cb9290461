using Engine;

/// <summary>Moves whole object trees to a render layer.</summary>
public static class LayerHelper
{
    public static void SetLayerRecursively(SceneObject rootObject, int layerNumber)
    {
        rootObject.Layer = layerNumber;
        for (int i = 0; i < rootObject.Transform.ChildCount; i++)
            SetLayerRecursively(rootObject.Transform.GetChild(i).Object, layerNumber);
    }
}
