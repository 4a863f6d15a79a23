namespace vrk.core.animation;

/// <summary>Shows a copy of one of its templates at a time, by chance, and not the same twice in a row.</summary>
public sealed class InstantiateRandom : Component
{
    [Authored]
    private SceneObject[] templates = [];

    private SceneObject? instance;
    private int last = -1;

    public void CreateOne()
    {
        if (templates.Length == 0)
        {
            throw new InvalidOperationException($"{Path} has no templates.");
        }

        DestroyOne();
        last = last < 0 || templates.Length == 1
            ? Random.Shared.Next(templates.Length)
            : (last + 1 + Random.Shared.Next(templates.Length - 1)) % templates.Length;
        instance = templates[last].Copy(Transform);
    }

    public void DestroyOne()
    {
        if (instance.Exists())
        {
            instance.Destroy();
        }
    }

    protected override void OnDestroyed() => DestroyOne();
}
