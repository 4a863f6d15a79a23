using System.Runtime.InteropServices;

namespace vrk.engine.scene;

/// <summary>
/// A scene object's place: in the hierarchy (parent and ordered children) and in space (position, rotation and scale
/// relative to the parent). Every change can be read back at once, in world space too.
/// </summary>
public class Transform : Component
{
    internal readonly List<Transform> ChildList = [];

    /// <summary>The scene whose root this is; null below a parent.</summary>
    internal Scene? RootScene;

    /// <summary>Something in this tree was drawn, so its movements have to be.</summary>
    internal bool Shown;

    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4 localToWorld;
    private bool current;

    public Transform? Parent { get; private set; }

    public Transform Root => Parent is null ? this : Parent.Root;

    public int ChildCount => ChildList.Count;

    /// <summary>The children in order. Valid until one is added, removed or moved: walk by index where that may happen.</summary>
    public ReadOnlySpan<Transform> Children => CollectionsMarshal.AsSpan(ChildList);

    /// <summary>The place among the parent's children, or among the scene's roots. Values past the end mean the end.</summary>
    public int SiblingIndex
    {
        get
        {
            // List.IndexOf would ask each sibling whether it is equal, which takes many times as long.
            var all = CollectionsMarshal.AsSpan(siblings);

            for (var i = 0; i < all.Length; i++)
            {
                if (ReferenceEquals(all[i], this))
                {
                    return i;
                }
            }

            return -1;
        }
        set
        {
            var from = SiblingIndex;
            var to = Math.Clamp(value, 0, siblings.Count - 1);

            if (from != to)
            {
                siblings.RemoveAt(from);
                siblings.Insert(to, this);
                Object.Game.Lifecycle.TellParent(Parent);
            }
        }
    }

    [Authored]
    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value)
            {
                localPosition = value;
                placed();
                OnLocalPositionSet();
            }
        }
    }

    [Authored]
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation != value)
            {
                localRotation = value;
                placed();
            }
        }
    }

    [Authored]
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value)
            {
                localScale = value;
                placed();
            }
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.TransformPoint(Vector3.Zero);
        set => LocalPosition = Parent is null ? value : Parent.WorldToLocal.TransformPoint(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>The scale in world space. Exact unless rotated parts sit under unevenly scaled ones, which no three numbers describe.</summary>
    public Vector3 LossyScale
    {
        get
        {
            if (Parent is null)
            {
                return localScale;
            }

            var unrotated = Matrix4.Rotate(Quaternion.Inverse(Rotation)) * LocalToWorld;
            return new Vector3(unrotated[0, 0], unrotated[1, 1], unrotated[2, 2]);
        }
    }

    public Matrix4 LocalToWorld
    {
        get
        {
            if (!current)
            {
                localToWorld = Parent is null ? LocalMatrix : Parent.LocalToWorld * LocalMatrix;
                current = true;
            }

            return localToWorld;
        }
    }

    public Matrix4 WorldToLocal => LocalToWorld.Inverse;

    /// <summary>The directions of the object's own axes in world space.</summary>
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>From the object's own space to its parent's.</summary>
    internal Matrix4 LocalMatrix => Matrix4.Trs(localPosition, localRotation, localScale);

    internal bool InActivePlace => Parent is null ? RootScene is { IsLoaded: true } : Parent.Object.ActiveInHierarchy;

    private List<Transform> siblings =>
        Parent?.ChildList ?? RootScene?.RootList ?? throw new InvalidOperationException($"{Path} belongs to no scene.");

    public Transform GetChild(int index) => ChildList[index];

    /// <summary>The transform at a path of names below this one, "a/b"; inactive ones included; null if there is none.</summary>
    public Transform? Find(string path)
    {
        var node = this;

        foreach (var range in path.AsSpan().Split('/'))
        {
            node = node.childNamed(path.AsSpan(range));

            if (node is null)
            {
                return null;
            }
        }

        return node;
    }

    /// <summary>Whether this transform is the other one or below it.</summary>
    public bool IsWithin(Transform other)
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node == other)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Moves the object under another parent, last among its children, or with null among the roots of the current scene.
    /// </summary>
    /// <param name="parent">The new parent.</param>
    /// <param name="keepWorldPose">True leaves the object where it is in the world, false relative to its parent.</param>
    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        Object.Game.CheckThread();
        CheckParent(parent, Object);

        if (Life >= Life.Dying)
        {
            throw new InvalidOperationException($"{Path} was destroyed and cannot be moved.");
        }

        if (parent == Parent && (parent is not null || RootScene is not null))
        {
            return;
        }

        if (parent is not null && parent.IsWithin(this))
        {
            throw new InvalidOperationException($"{Path} cannot be moved below itself.");
        }

        var (position, rotation, scale) = keepWorldPose ? (Position, Rotation, LossyScale) : default;
        var from = Detach();
        EnterPlace(parent);

        if (keepWorldPose)
        {
            SetWorldPose(position, rotation, scale);
        }

        // Only now: its hooks may move the object on.
        if (from is not null)
        {
            Object.Game.Lifecycle.TellParent(from);
        }

        Object.Game.Lifecycle.Spread(Object);
        Object.Game.Lifecycle.TellParent(Parent);
    }

    /// <summary>Makes the object last, so that it is drawn over its siblings on a canvas.</summary>
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public Vector3 TransformPoint(Vector3 local) => LocalToWorld.TransformPoint(local);

    public Vector3 InverseTransformPoint(Vector3 world) => WorldToLocal.TransformPoint(world);

    /// <summary>Refuses a parent that is gone, before anything has changed.</summary>
    internal static void CheckParent(Transform? parent, SceneObject child)
    {
        if (parent is { Life: Life.Dead })
        {
            throw new InvalidOperationException($"{child.Name} cannot be put under {parent.Path}, which was destroyed.");
        }
    }

    /// <summary>Takes the object out of its place without putting it elsewhere, and without running any hook.</summary>
    /// <returns>The parent that it had.</returns>
    internal Transform? Detach()
    {
        var from = Parent;

        if (from is not null || RootScene is not null)
        {
            siblings.RemoveAt(SiblingIndex);
        }

        Parent = null;
        RootScene = null;
        return from;
    }

    /// <summary>Puts an object without a place under a parent or among the roots, without running any hook.</summary>
    internal void EnterPlace(Transform? parent)
    {
        if (parent is null)
        {
            Object.Game.Scenes.Target.Adopt(this);
        }
        else
        {
            parent.Attach(this);
        }

        moved();
        Object.Game.Drawing.Rearranged(parent);
        OnParentChanged();
    }

    internal void SetWorldPose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        LocalScale = divide(scale, Parent?.LossyScale ?? Vector3.One);
    }

    internal virtual Transform MakeAnother() => new();

    /// <summary>Takes over the place relative to the parent, for a copy that has none yet.</summary>
    internal virtual void TakePlace(Transform original)
    {
        localPosition = original.localPosition;
        localRotation = original.localRotation;
        localScale = original.localScale;
    }

    /// <summary>Puts a child that was never anywhere else under this one, without running any hook.</summary>
    internal void Attach(Transform child)
    {
        child.Parent = this;
        ChildList.Add(child);
    }

    private protected virtual void OnLocalPositionSet()
    {
    }

    private protected virtual void OnParentChanged()
    {
    }

    /// <summary>Moves without telling <see cref="OnLocalPositionSet"/>: for transforms that work out their own position.</summary>
    private protected void Place(Vector3 position)
    {
        if (localPosition != position)
        {
            localPosition = position;
            placed();
        }
    }

    private static Vector3 divide(Vector3 scale, Vector3 by) =>
        new(by.X == 0 ? 0 : scale.X / by.X, by.Y == 0 ? 0 : scale.Y / by.Y, by.Z == 0 ? 0 : scale.Z / by.Z);

    private Transform? childNamed(ReadOnlySpan<char> name)
    {
        foreach (var child in ChildList)
        {
            if (name.SequenceEqual(child.Object.Name))
            {
                return child;
            }
        }

        return null;
    }

    /// <summary>The object has moved against its parent.</summary>
    private void placed()
    {
        moved();

        if (Shown)
        {
            Object.Game.Drawing.Changed(Parent);
        }
    }

    /// <summary>The world matrices from here down are worked out again when next asked for. Below a stale one all are stale.</summary>
    private void moved()
    {
        if (current)
        {
            current = false;

            foreach (var child in ChildList)
            {
                child.moved();
            }
        }
    }
}
