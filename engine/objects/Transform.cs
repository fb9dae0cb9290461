using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Position, rotation, scale and parent of a scene object. x is right, y up, z forward; angles are degrees.</summary>
public class Transform
{
    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world = Matrix4x4.Identity;
    private bool dirty = true;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent { get; private set; }

    public int ChildCount => children.Count;

    /// <summary>Grows whenever the world matrix may have changed. By this number a renderer sees whether it must update its own copy.</summary>
    public int Version { get; private set; }

    /// <summary>The object's position in its parent's space.</summary>
    public Vector3 LocalPosition
    {
        get => LocalOrigin;
        set => LocalOrigin = value;
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            MarkDirty();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            MarkDirty();
        }
    }

    /// <summary>The rotation as three angles: x looks down, y turns right, z tilts anticlockwise. They are applied in the order z, x, y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Angles.FromRotation(localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 EulerAngles
    {
        get => Angles.FromRotation(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (dirty)
            {
                world = LocalMatrix();
                if (Parent != null)
                    world *= Parent.WorldMatrix;
                dirty = false;
            }
            return world;
        }
    }

    public Vector3 Position
    {
        get => Parent == null ? WorldMatrix.Translation : Vector3.Transform(LocalOrigin, Parent.WorldMatrix);
        set => LocalOrigin = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.ChildrenChanged();
        }
    }

    /// <summary>The position in the parent's space. A UI element computes it from its anchors.</summary>
    protected virtual Vector3 LocalOrigin
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            MarkDirty();
        }
    }

    public Transform GetChild(int index) => children[index];

    public void DestroyChildren()
    {
        for (int i = ChildCount - 1; i >= 0; i--)
            GetChild(i).Object.Destroy();
    }

    /// <summary>Finds a child by a path such as "Panel/Title". It is slow: use it while building, never in each frame.</summary>
    public Transform? Find(string path)
    {
        Transform? at = this;
        foreach (string part in path.Split('/'))
        {
            at = at.children.Find(c => c.Object.Name == part);
            if (at == null)
                return null;
        }
        return at;
    }

    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent)
            return;
        if (parent != null && parent.IsWithin(this))
            throw new InvalidOperationException($"'{Object.Name}' can't become a child of its own child '{parent.Object.Name}'.");
        Vector3 position = keepWorld ? Position : default;
        Quaternion rotation = keepWorld ? Rotation : default;
        Scene oldScene = Object.Scene;
        if (Parent != null)
        {
            Parent.children.Remove(this);
            Parent.ChildrenChanged();
        }
        else
        {
            oldScene.RemoveRoot(Object);
        }
        Parent = parent;
        if (parent != null)
        {
            parent.children.Add(this);
            parent.ChildrenChanged();
        }
        Object.MoveTo(parent?.Object.Scene ?? oldScene);
        if (parent == null)
            Object.Scene.AddRoot(Object);
        MarkDirty();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
        }
        Object.RefreshActive();
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public bool IsWithin(Transform other)
    {
        for (Transform? t = this; t != null; t = t.Parent)
        {
            if (t == other)
                return true;
        }
        return false;
    }

    /// <summary>Converts a point from this object's space to the world.</summary>
    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>Converts a point from the world to this object's space.</summary>
    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(WorldMatrix, out Matrix4x4 inverse) ? Vector3.Transform(worldPoint, inverse) : worldPoint - WorldMatrix.Translation;

    public void Rotate(Vector3 eulerAngles) => LocalRotation = Quaternion.Normalize(localRotation * Angles.ToRotation(eulerAngles));

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    public void LookAt(Vector3 target, Vector3 up)
    {
        Vector3 direction = target - Position;
        if (direction.LengthSquared() > 1e-12f)
            Rotation = Angles.Looking(direction, up);
    }

    protected virtual Matrix4x4 LocalMatrix() =>
        Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation) * Matrix4x4.CreateTranslation(LocalOrigin);

    /// <summary>Called when children are added, removed, reordered, or switched on or off.</summary>
    protected internal virtual void ChildrenChanged()
    {
    }

    protected void MarkDirty()
    {
        Version++;
        if (dirty && children.Count == 0)
            return;
        dirty = true;
        for (int i = 0; i < children.Count; i++)
            children[i].ParentMoved();
    }

    /// <summary>Called when the parent has moved. For a UI element also when the parent's size has changed.</summary>
    protected virtual void ParentMoved() => MarkDirty();
}
