namespace vrk.core.services;

/// <summary>Keeps its object, which must be a root, when scenes are replaced.</summary>
public sealed class PersistOnLoad : Component
{
    protected override void OnCreated() => Engine.Current.Scenes.Keep(Object);
}
