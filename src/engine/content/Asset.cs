namespace vrk.engine.content;

/// <summary>
/// Something that lives outside scenes and is loaded by name, see <see cref="Resources"/>. A subclass with authored
/// members can be written as a data file, whose root element is the name of the class.
/// </summary>
public abstract class Asset : EngineObject
{
    public override string Name { get; set; } = "";

    /// <summary>
    /// Gives back at once what the asset holds. Called when it is unloaded or destroyed, but not when it is forgotten because
    /// nothing refers to it: native memory needs a finalizer of its own.
    /// </summary>
    protected internal virtual void OnUnloaded()
    {
    }
}
