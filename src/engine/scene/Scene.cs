using System.Runtime.InteropServices;

namespace vrk.engine.scene;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene
{
    internal readonly List<Transform> RootList = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>False while the scene is being built or held back, and after it was unloaded: nothing in it is active then.</summary>
    public bool IsLoaded { get; internal set; }

    public ReadOnlySpan<Transform> Roots => CollectionsMarshal.AsSpan(RootList);

    public override string ToString() => Name;

    /// <summary>Takes an object without a place among the roots. Its hooks are the caller's business.</summary>
    internal void Adopt(Transform root)
    {
        root.RootScene = this;
        RootList.Add(root);
    }
}
