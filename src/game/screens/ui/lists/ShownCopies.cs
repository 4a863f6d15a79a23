using System.Collections;
using vrk.core.data;

namespace vantrel.ui.lists;

/// <summary>Copies of templates that show until others take their place.</summary>
public sealed class ShownCopies : IReadOnlyList<SceneObject>
{
    private readonly List<SceneObject> shown = [];

    public int Count => shown.Count;

    public SceneObject this[int index] => shown[index];

    public void Clear()
    {
        shown.ForEach(Destruction.Destroy);
        shown.Clear();
    }

    /// <param name="data">Null for a template that needs none.</param>
    public SceneObject Add(SceneObject template, Transform parent, DataComposition? data = null) => show(template.Copy(parent), data);

    /// <inheritdoc cref="Add(SceneObject,Transform,DataComposition)"/>
    /// <returns>The copy of the given component, whose object is copied.</returns>
    public T Add<T>(T template, Transform parent, DataComposition? data = null)
        where T : Component
    {
        var copy = template.Copy(parent);
        show(copy.Object, data);
        return copy;
    }

    public IEnumerator<SceneObject> GetEnumerator() => shown.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private SceneObject show(SceneObject copy, DataComposition? data)
    {
        if (data is not null)
        {
            copy.GetComponent<SubscriptionProvider>()!.Data = data;
        }

        copy.SetActive(true);
        shown.Add(copy);
        return copy;
    }
}
